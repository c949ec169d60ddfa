#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Content/Lookup/Character2D.h"

class Animator;
class Image;
class Text;

/// A place for the portrait of somebody who speaks.
class DialogCharacterComponent : public Component {
  FIELDS(Component, _image, _textMesh, _animator)

 public:
  /// He shows with his first line.
  void SetCharacter(Characters character);
  /// A held mood only gives way to one that overrides it.
  void SetCharacterEmote(CharacterEmote emote, bool overrideEmoteHold);
  /// Who speaks stands in front, larger than the others.
  void SetFocus(bool focus);
  /// What `Neutral` stands for here.
  void SetDefaultEmote(CharacterEmote emote) { _neutralEmote = emote; }
  void Reset();

  ::Characters Character = Characters::None;
  bool SkipSetCharacterEmote = false;  ///< holds the mood

 private:
  Ref<Image> _image;
  Ref<Text> _textMesh;  // his name
  Ref<Animator> _animator;

  Character2D _character2d;
  CharacterEmote _neutralEmote = CharacterEmote::Neutral;
};
