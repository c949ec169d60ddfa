#include "Scripts/Map/Characters/CharacterManager.h"

#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"

REGISTER(CharacterManager)

namespace {

const Value* FindPortraits(const std::string& name) {
  auto all = Assets::Get<Value>("CharacterPortraits");
  return all ? all->Entries().Find(name) : nullptr;
}

std::shared_ptr<const Character2D> ReadPortraits(const std::string& name) {
  const Value* row = FindPortraits(name);
  return row ? std::make_shared<Character2D>(ToRecord<Character2D>(*row)) : nullptr;
}

const AssetKind<Character2D> portraitKind("portraits", ReadPortraits, {.has = FindPortraits});

}  // namespace

Character2D CharacterManager::GetCharacter2DPortrait(Characters character) {
  auto portraits = ReadPortraits(ToText(character));
  return portraits ? *portraits : Character2D();
}
