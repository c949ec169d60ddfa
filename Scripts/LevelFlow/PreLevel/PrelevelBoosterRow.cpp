#include "Scripts/LevelFlow/PreLevel/PrelevelBoosterRow.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(PrelevelBoosterRow)

namespace {

/// An unlimited booster is free anyway.
bool CanBeGranted(const Ref<PrelevelBoosterComponent>& slot) {
  return !slot->IsLocked() && !Booster::IsUnlimited(slot->Type());
}

}  // namespace

Task<> PrelevelBoosterRow::Fill(std::vector<BoosterType> offered, int levelId, MetaGameMode mode,
                                BoosterType preSelected) {
  for (BoosterSlot content : BoosterSlotsOf(std::move(offered), levelId)) {
    Ref<ComponentController> made = co_await UIManager::Instance()->AddComponentAsync(
        &Class::Of<PrelevelBoosterComponent>(), _container, {});
    if (!made) break;
    Ref<PrelevelBoosterComponent> slot = made->Get<PrelevelBoosterComponent>();
    slot->Init(content.type, levelId, mode, content.unlocksAtLevel);
    if (!slot->IsLocked() && content.type == preSelected) slot->UpdateButton(true);
    _prelevelBoosterComponents.push_back(slot);
  }
  _isFilled = true;
  RefreshText();
  Events::AddListener(this, &PrelevelBoosterRow::OnBoosterSelectChanged);
  for (const auto& request : std::exchange(_prelevelBoosterComponentsLoaded, {})) request();
}

void PrelevelBoosterRow::FindSlot(BoosterType type, SlotCallback callback) {
  if (!_isFilled)
    return _prelevelBoosterComponentsLoaded.push_back([=, this] { FindSlot(type, callback); });
  for (const auto& slot : _prelevelBoosterComponents) {
    if (slot->Type() == type) return callback(slot);
  }
  DebugLog::LogWarning("Booster Unavailable" + ToText(type));
  callback(nullptr);
}

void PrelevelBoosterRow::EnableInteraction(bool enable) {
  for (const auto& slot : _prelevelBoosterComponents) slot->EnableInteraction(enable);
}

std::vector<BoosterType> PrelevelBoosterRow::SelectedBoosters() const {
  std::vector<BoosterType> selected;
  for (const auto& slot : _prelevelBoosterComponents) {
    if (slot->Selected()) selected.push_back(slot->Type());
  }
  return selected;
}

bool PrelevelBoosterRow::Has(BoosterType type) const {
  return std::ranges::any_of(_prelevelBoosterComponents, [=](const auto& slot) {
    return !slot->IsLocked() && slot->Type() == type;
  });
}

bool PrelevelBoosterRow::CanGrantBooster() const {
  return std::ranges::any_of(_prelevelBoosterComponents, CanBeGranted);
}

BoosterType PrelevelBoosterRow::GrantRandomBooster() {
  std::vector<Ref<PrelevelBoosterComponent>> selected, unselected;
  for (const auto& slot : _prelevelBoosterComponents) {
    if (CanBeGranted(slot)) (slot->Selected() ? selected : unselected).push_back(slot);
  }
  const auto& candidates = unselected.empty() ? selected : unselected;
  if (candidates.empty()) return BoosterType::INVALID;
  const auto& slot = candidates[Chance::Range(0, static_cast<int>(candidates.size()))];
  slot->UpdateButton(true);
  slot->EnableInteraction(false);
  RefreshText();
  return slot->Type();
}

void PrelevelBoosterRow::RefreshText() {
  bool isAllSelected = !_prelevelBoosterComponents.empty() &&
                       SelectedBoosters().size() == _prelevelBoosterComponents.size();
  _boosterText->SetTerm(isAllSelected ? "Pregame_Boosters_Subheader" : "Select_Boosters");
}
