#include "Engine/Data/Register.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// Directs the animals of the map.

namespace {

class StopCharacter : public CharacterAction {
  FIELDS(CharacterAction)

  void Act(CharacterMover& character) override { character.Stop(); }
};
REGISTER(StopCharacter)

class ShowCharacter : public CharacterAction {
  FIELDS(CharacterAction, showCharacter, duration)

  void Act(CharacterMover& character) override { character.ShowCharacter(showCharacter, duration); }

  bool showCharacter = true;
  float duration = 0.5f;
};
REGISTER(ShowCharacter)

}  // namespace
