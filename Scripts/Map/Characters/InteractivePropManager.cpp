#include "Scripts/Map/Characters/InteractivePropManager.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Scripts/Map/Characters/InteractiveProp.h"

REGISTER(InteractivePropManager)

namespace {

using Props = InteractivePropManager::Props;
using Table = std::map<int, Props>;

const Props& PropsOf(const Table& table, int region) {
  static const Props none;
  auto found = table.find(region);
  return found == table.end() ? none : found->second;
}

bool Contains(const Table& table, const Ref<InteractiveProp>& prop) {
  return std::ranges::count(PropsOf(table, prop->Region()), prop) > 0;
}

Props All(const Table& table) {
  Props all;
  for (const auto& [region, props] : table) all.insert(all.end(), props.begin(), props.end());
  return all;
}

}  // namespace

void InteractivePropManager::AddAvailableProp(const Ref<InteractiveProp>& prop) {
  if (!IsAvailable(prop) && !IsOccupied(prop)) _availableProps[prop->Region()].push_back(prop);
}

void InteractivePropManager::RemoveProp(const Ref<InteractiveProp>& prop) {
  std::erase(_availableProps[prop->Region()], prop);
  std::erase(_occupiedProps[prop->Region()], prop);
}

void InteractivePropManager::Move(const Ref<InteractiveProp>& prop, Table& from, Table& to) {
  if (std::erase(from[prop->Region()], prop) > 0) to[prop->Region()].push_back(prop);
}

bool InteractivePropManager::IsAvailable(const Ref<InteractiveProp>& prop) const {
  return Contains(_availableProps, prop);
}

bool InteractivePropManager::IsOccupied(const Ref<InteractiveProp>& prop) const {
  return Contains(_occupiedProps, prop);
}

const Props& InteractivePropManager::GetAvailableProps(int region) const {
  return PropsOf(_availableProps, region);
}

Props InteractivePropManager::GetAvailableProps() const { return All(_availableProps); }

Props InteractivePropManager::GetOccupiedProps() const { return All(_occupiedProps); }

Ref<InteractiveProp> InteractivePropManager::GetRandomAvailableProp(
    const std::string& characterName, int region) const {
  Props suitable = region < 1 ? GetAvailableProps() : GetAvailableProps(region);
  std::erase_if(suitable, [&](const auto& prop) { return !prop->IsFor(characterName); });
  if (suitable.empty()) return nullptr;
  return suitable[static_cast<std::size_t>(Chance::Range(0, static_cast<int>(suitable.size())))];
}
