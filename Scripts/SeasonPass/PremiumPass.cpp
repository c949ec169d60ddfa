// The premium pass: its purchase, and the lives that come with it.

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// The item that a bought pass gives. It stays in the inventory until a season takes it.
constexpr const char* PaidPassItem = "SEASON_PASS";
const ContentNames passItems("item", [] { return std::set<std::string>{PaidPassItem}; });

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
  if (ThePlayer().GetItemBalance(PaidPassItem) > 0) ThePlayer().ModifyItemBalance(PaidPassItem, -1);
  Events::Raise(SeasonPassPurchasedEvent());
  GrantPremiumLives();
  ThePlayer().RefillAllLives();
  const StoreItem* bundle = GetStoreItem();
  AnalyticsManager::RecordSeasonPassConvert(CurrentEvent()->Id,
                                            GetUnclaimedPrizeCount(CurrentEvent(), false),
                                            bundle ? bundle->PriceUsd : 0, 0);
  ThePlayer().DataSync();
  if (TeamManager::Instance().HasTeam()) TeamManager::Instance().GetTeamMessages();
}

/// No seller is told of a purchase that the back end accepts only at a later start, and a season
/// may end while the player pays.
void SeasonPassEventManager::GrantWaitingPass() {
  bool canTake = CurrentEventData() && !HasPremiumPass() && CurrentEvent()->IsRunning();
  if (canTake && ThePlayer().GetItemBalance(PaidPassItem) > 0) OnPurchaseSuccess(false);
}

void SeasonPassEventManager::OnInAppPurchaseComplete(const InAppPurchaseCompleteEvent&) {
  if (!PlayerEventManager::Exists()) return;
  // The seller's own code runs first.
  PlayerEventManager::Instance()->StartRoutine(
      [self = Ref(this)]() -> Task<> { return self->GrantWaitingPassLater(); });
}

Task<> SeasonPassEventManager::GrantWaitingPassLater() {
  co_await NextFrame();
  GrantWaitingPass();
}

// Lives.

int SeasonPassEventManager::LivesWithPass(const SeasonPassEventConfig& season) {
  return std::max(season.PremiumMaxLives, PlayerRecord().maxLives);
}

/// Full lives stay full.
void SeasonPassEventManager::GrantPremiumLives() const {
  PlayerData& player = PlayerRecord();
  const bool wasFull = ThePlayer().HasMaxLives();
  player.PremiumBakingPassExpirationTimeMs = CurrentEvent()->EndTimeUtc;
  player.bonusMaxLives = LivesWithPass(*CurrentEvent()) - player.maxLives;
  // The makers may have lowered the number. Lives above it would go with the next win.
  if (wasFull || ThePlayer().CurrentLives() > ThePlayer().FullLives()) ThePlayer().RefillAllLives();
}

void SeasonPassEventManager::EndPremiumLives() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  PlayerData& player = PlayerRecord();
  if (player.bonusMaxLives == 0 ||
      player.PremiumBakingPassExpirationTimeMs >= PlayerClockManager::CurrentEpoch())
    return;
  player.bonusMaxLives = 0;
  if (ThePlayer().CurrentLives() > ThePlayer().FullLives()) ThePlayer().RefillAllLives();
}

void SeasonPassEventManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) {
    _cache = {};
    _undisplayedBadges = 0;
  }
  if (event.EventType != AuthEvent::Type::FacebookLinkSuccess || !CurrentEvent()) return;
  if (HasPremiumPass())
    GrantPremiumLives();
  else
    PlayerRecord().bonusMaxLives = 0;
  ThePlayer().RefillAllLives();
}
