#include <algorithm>

#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Display/ObjectiveItemComponent.h"

// The objectives on the head-up display, and the coin counter that takes their place after a win.

constexpr int MostObjectives = 4;

void BoardHUD::InitObjectives() {
  _postLevelCoinsComponent =
      ObjectiveItemComponent::Make(Constants::HardCurrencyId, 0, _objectives);
  if (_postLevelCoinsComponent) _postLevelCoinsComponent->Object()->SetActive(false);
  for (const auto& [id, count] : _session->TotalTargets()) {
    if (_totalTargets.Size() == MostObjectives)
      return DebugLog::LogError("Found more than 4 objective types, this is not supported");
    if (auto item = ObjectiveItemComponent::Make(id, count, _objectives)) {
      _objectiveItems[id] = item;
      _totalTargets[id] = count;
    }
  }
}

void BoardHUD::ReleaseObjectives() {
  for (const auto& item : _objectives->GetAllBelow<ObjectiveItemComponent>(true)) item->Release();
  _objectiveItems.clear();
  _nextObjectiveFX.clear();
  _totalTargets = {};
  _postLevelCoinsComponent = nullptr;
}

bool BoardHUD::IsHUDSynced() const {
  return !_session || std::ranges::all_of(_totalTargets, [&](const ObjectiveCounts::Entry& shown) {
    return shown.second == _session->TotalTargets().CountOf(shown.first);
  });
}

Ref<ObjectiveItemComponent> BoardHUD::GetObjectiveItem(const std::string& id) const {
  auto found = _objectiveItems.find(id);
  return found == _objectiveItems.end() ? nullptr : found->second;
}

void BoardHUD::ChangeTargetCount(const std::string& id, int by) {
  Ref<ObjectiveItemComponent> item = GetObjectiveItem(id);
  if (!item || _totalTargets[id] + by < 0) return;
  int count = _totalTargets[id] += by;
  if (count > 0)
    item->SetCount(count, true);
  else
    item->SetComplete(true);
  item->Bump();
}

void BoardHUD::PlayObjectiveItemFX(const Ref<ObjectiveItemComponent>& item,
                                   const std::string& effectName) {
  if (!item || !item->CanPlayFx() || Clock::Now() < _nextObjectiveFX[item]) return;
  _nextObjectiveFX[item] = Clock::Now() + Constants::MinGoalBurstInterval;
  item->PlayFX(effectName.empty() ? Constants::GoalsBurstName : effectName);
}

// Coins.

void BoardHUD::SwapToPostLevelWinCoins() {
  if (!_postLevelCoinsComponent) return;
  for (const auto& [id, item] : _objectiveItems) item->Object()->SetActive(false);
  _postLevelCoinsComponent->Object()->SetActive(true);
  _postLevelCoinsComponent->AnimateIn(0, 0);
}

void BoardHUD::SetPostLevelCoinsCount(int coins) {
  if (!_postLevelCoinsComponent) return;
  _postLevelCoinsComponent->SetCount(coins, false);
  if (_postLevelCoinsComponent->IsActive()) _postLevelCoinsComponent->PlayFX("CoinPop", 0.42f);
}

void BoardHUD::AddMovesToPostLevelCoinsComponent(int coins) {
  if (_postLevelCoinsComponent)
    SetPostLevelCoinsCount(_postLevelCoinsComponent->GetCount() + coins);
}

Vector3 BoardHUD::GetCoinHudPosition() const {
  return _postLevelCoinsComponent ? _postLevelCoinsComponent->PicturePosition()
                                  : _objectives->Position();
}
