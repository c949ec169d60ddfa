// The premium pass: its purchase, and the lives that come with it.

#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// What the store pays for the pass. It stays in the inventory until a season takes it.
constexpr const char* PaidPassItem = "SEASON_PASS";

PlayerPersistenceManager& Player() { return *PlayerPersistenceManager::Instance(); }

}  // namespace

const StoreItem* SeasonPassEventManager::GetStoreItem() const {
  return CurrentEvent() ? EconomyManager::Instance().GetBundleInfo(CurrentEvent()->BundleId)
                        : nullptr;
}

void SeasonPassEventManager::OnPurchaseSuccess(bool outOfMoves) {
  if (outOfMoves) MidLevelPremiumBakingPassPurchase = true;
  PlayerEventData* data = MutableCurrentEventData();
  if (!data) return DebugLog::LogError("Season pass purchased after event has ended.");
  data->hasQualified = true;
  if (!HasPreviousEvent()) _cache.KeepData(*data);
  if (Player().GetItemBalance(PaidPassItem) > 0) Player().ModifyItemBalance(PaidPassItem, -1);
  Events::Raise(SeasonPassPurchasedEvent());
  GrantPremiumLives();
  Player().RefillAllLives();
  const StoreItem* bundle = GetStoreItem();
  AnalyticsManager::RecordSeasonPassConvert(CurrentEvent()->Id, GetUnclaimedPrizeCount(false),
                                            bundle ? bundle->PriceUsd : 0, 0);
  Player().DataSync();
  if (TeamManager::Instance().HasTeam()) TeamManager::Instance().GetTeamMessages();
}

/// Nobody hears of a purchase that the back end accepts only at a later start, and a season may end
/// while the player pays.
void SeasonPassEventManager::GrantWaitingPass() {
  bool canTake = CurrentEventData() && !HasPremiumPass() && CurrentEvent()->IsRunning();
  if (canTake && Player().GetItemBalance(PaidPassItem) > 0) OnPurchaseSuccess(false);
}

void SeasonPassEventManager::OnInAppPurchaseComplete(const InAppPurchaseCompleteEvent&) {
  if (!PlayerEventManager::Exists()) return;
  // Whoever has sold it comes first.
  PlayerEventManager::Instance()->StartRoutine(
      [self = Ref(this)]() -> Task<> { return self->GrantWaitingPassLater(); });
}

Task<> SeasonPassEventManager::GrantWaitingPassLater() {
  co_await NextFrame();
  GrantWaitingPass();
}

// Lives.

void SeasonPassEventManager::GrantPremiumLives() const {
  PlayerData& player = Player().PlayerData();
  player.PremiumBakingPassExpirationTimeMs = CurrentEvent()->EndTimeUtc;
  player.bonusMaxLives = CurrentEvent()->PremiumMaxLives - player.maxLives;
}

void SeasonPassEventManager::EndPremiumLives() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  PlayerData& player = Player().PlayerData();
  if (player.bonusMaxLives == 0 ||
      player.PremiumBakingPassExpirationTimeMs >= PlayerClockManager::CurrentEpoch())
    return;
  player.bonusMaxLives = 0;
  if (Player().CurrentLives() > Player().FullLives()) Player().RefillAllLives();
}

void SeasonPassEventManager::OnFacebookLinkSuccess(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::FacebookLinkSuccess || !CurrentEvent()) return;
  if (HasPremiumPass())
    GrantPremiumLives();
  else
    Player().PlayerData().bonusMaxLives = 0;
  Player().RefillAllLives();
}
