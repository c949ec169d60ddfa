#include "Scripts/Map/CharacterManager.h"

#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"

REGISTER(CharacterManager)

Character2D CharacterManager::GetCharacter2DPortrait(Characters character) {
  auto portraits = Assets::Get<Value>("CharacterPortraits");
  return portraits ? ToRecord<Character2D>((*portraits)[ToText(character)]) : Character2D();
}
