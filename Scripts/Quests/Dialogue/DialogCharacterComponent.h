#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Content/Lookup/Character2D.h"

class Animator;
class Image;
class Text;

/// A place for a speaker's portrait.
class DialogCharacterComponent : public Component {
  FIELDS(Component, _image, _textMesh, _animator)

 public:
  /// The portrait appears with the first line.
  void SetCharacter(Characters character);
  /// A held mood changes only if `overrideEmoteHold`.
  void SetCharacterEmote(CharacterEmote emote, bool overrideEmoteHold);
  /// The speaker stands in front, larger than the others.
  void SetFocus(bool focus);
  /// Sets the mood that `Neutral` stands for.
  void SetDefaultEmote(CharacterEmote emote) { _neutralEmote = emote; }
  void Reset();

  ::Characters Character = Characters::None;
  bool SkipSetCharacterEmote = false;  ///< holds the mood

 private:
  Ref<Image> _image;
  Ref<Text> _textMesh;  // the name
  Ref<Animator> _animator;

  Character2D _character2d;
  CharacterEmote _neutralEmote = CharacterEmote::Neutral;
};
