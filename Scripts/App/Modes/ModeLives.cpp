#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/InMode.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {

std::string CurrentLadderId() {
  Ref<ILadderEventManager> ladder = ILadderEventManager::Current();
  return ladder && ladder->BaseCurrentEvent() ? ladder->BaseCurrentEvent()->Id : "";
}

bool HasLivesForCurrentMode() {
  return IsIn(Ladders) ? ThePlayer().GetEventLives(CurrentLadderId()) > 0 : ThePlayer().HasLives();
}

bool CanRefillForFree() {
  return IsFreeLifeRefillMetaMode() && IsFeatureOn(FeatureGates::FeatureType::FREE_LIFE_REFILL) &&
         !HasLivesForCurrentMode() && ThePlayer().GetItemBalance(Constants::FreeRefillItemID) > 0;
}

void RequestRefillLivesInCurrentGameMode(std::function<void()> onTransactionError) {
  if (IsIn(LADDER))
    ThePlayer().RequestRefillEventLives(CurrentLadderId(), std::move(onTransactionError));
  else if (IsIn(TLL))
    ThePlayer().RequestTenLayerRefillEventLives(std::move(onTransactionError));
  else
    ThePlayer().RequestRefillAllLives(std::move(onTransactionError));
}

void OnPlayerLivesUpdated(std::function<void(std::function<void()>)> closePopup) {
  bool isInLevel = GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
  bool isEnough = IsIn(Ladders)
                      ? ThePlayer().HasMaxEventLives(CurrentLadderId())
                      : ThePlayer().HasMaxLives() || (ThePlayer().HasLives() && isInLevel);
  if (isEnough) closePopup({});
}

void OpenLifeRefillPopup() {
  Ref<ILadderEventManager> ladder = ILadderEventManager::Current();
  if (ladder && ladder->IsEventActive() && ThePlayer().HasMaxEventLives(CurrentLadderId())) return;
  ShowPopup<LifeRefillPopupController>(CanRefillForFree());
}

}  // namespace MetaGameModeUtils
