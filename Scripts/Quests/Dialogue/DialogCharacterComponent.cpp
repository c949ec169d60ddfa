#include "Scripts/Quests/Dialogue/DialogCharacterComponent.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Map/Characters/CharacterManager.h"

REGISTER(DialogCharacterComponent)

void DialogCharacterComponent::SetCharacter(Characters character) {
  Character = character;
  _character2d = character == Characters::None
                     ? Character2D()
                     : CharacterManager::GetCharacter2DPortrait(character);
  const std::string& name = _character2d.nameKey;
  _textMesh->SetText(name.empty() ? "" : Localize(name));
  _neutralEmote = CharacterEmote::Neutral;
  SetCharacterEmote(CharacterEmote::Neutral, false);
  _image->Object()->SetActive(false);
}

void DialogCharacterComponent::SetCharacterEmote(CharacterEmote emote, bool overrideEmoteHold) {
  if (overrideEmoteHold) SkipSetCharacterEmote = false;
  if (SkipSetCharacterEmote) return;
  Asset<Sprite> sprite =
      _character2d.GetSprite(emote == CharacterEmote::Neutral ? _neutralEmote : emote);
  if (!sprite) return;
  _image->SetSprite(sprite);
  _image->Object()->SetActive(true);
}

void DialogCharacterComponent::SetFocus(bool focus) {
  if (focus) Object()->MoveToFront();
  _animator->SetBool("focus", focus);
}

void DialogCharacterComponent::Reset() {
  SetCharacter(Characters::None);
  SkipSetCharacterEmote = false;
}
