#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Scripts/Analytics/Store/StarterBundleAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/StarterBundle/OpenStarterBundleV2PopupCommand.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(StarterBundleV2Manager)

using PlayerKeyValue::Key;

namespace {

constexpr std::int64_t LowCoinsPauseMs = TimeSpan::Days(1).milliseconds;

/// Whether the products and the player are known.
bool CanOffer() {
  return InAppPurchaseManager::Instance().IsInitialized() && ThePlayer().HasPlayerData();
}

int PriceOf(const StarterBundleV2Manager::Bundle& bundle) {
  const StoreItem* item = EconomyManager::Instance().GetBundleInfo(bundle.PriceBundleId);
  return item ? item->PriceUsd : 0;
}

void QueuePopup(const StarterBundleV2Manager::Bundle& bundle, std::function<void()> onSurface) {
  CommandQueue::Instance().AddCommand(
      Make<OpenStarterBundleV2PopupCommand>(bundle, std::move(onSurface)), false,
      CommandQueue::ExclusivityType::KeepNewOnly);
  CommandQueueHelpers::RunIfIdle();  // the store's prices may have come late
}

}  // namespace

bool StarterBundleV2Manager::IsFeatureOn() {
  return ::IsFeatureOn(FeatureGates::FeatureType::STARTER_BUNDLE_V2);
}

void StarterBundleV2Manager::Init() {
  LoadEndTimes();
  Events::AddListener(this, &StarterBundleV2Manager::OnAuthEvent);
  Events::AddListener(this, &StarterBundleV2Manager::OnRecordTakenOver);
  Events::AddListener(this, &StarterBundleV2Manager::OnPlayerReset);
  ExperimentManager::Instance().Subscribe(
      this, "starterBundlev2", RemoteValue::Taker(this, &StarterBundleV2Manager::SetConfig));
}

void StarterBundleV2Manager::LoadEndTimes() {
  const Value ends = ParseJson(PlayerKeyValue::GetStringValue(Key::StarterBundlesV2Data, "{}"));
  for (const auto& [id, end] : ends.Entries()) BundleDisplayEndTimes[id] = end.ToLong();
}

void StarterBundleV2Manager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) StartAnew();
}

void StarterBundleV2Manager::StartAnew() {
  Reset();
  StartScriptWhenReady();
}

void StarterBundleV2Manager::Reset() {
  CurrentlyDisplayedBundles.clear();
  BundleDisplayEndTimes.clear();
}

// The script.

void StarterBundleV2Manager::SetConfig(Config config) {
  Events::AddListener(this, &StarterBundleV2Manager::StarterBundleAdded);
  Events::AddListener(this, &StarterBundleV2Manager::OnLevelComplete);
  Events::AddListener(this, &StarterBundleV2Manager::OnMapSceneLoadedEvent);
  Events::AddListener(this, &StarterBundleV2Manager::PurchaseExtraMoves);
  Events::AddListener(this, &StarterBundleV2Manager::OnLatePurchase);
  starterBundleConfig = std::move(config);
  int index = 0;
  for (Bundle& bundle : starterBundleConfig.Bundles) bundle.BundleIndex = index++;

  if (CanOffer()) return RestartScript();
  Events::AddListener(this, &StarterBundleV2Manager::OnPlayerDataLoaded);
  Events::AddListener(this, &StarterBundleV2Manager::OnProductDataReceived);
}

void StarterBundleV2Manager::StartScriptWhenReady() {
  LoadEndTimes();  // the player's record may bring those of other devices
  if (!CanOffer() || !IsFeatureOn()) return;
  Events::RemoveListener(this, &StarterBundleV2Manager::OnPlayerDataLoaded);
  Events::RemoveListener(this, &StarterBundleV2Manager::OnProductDataReceived);
  RestartScript();
}

void StarterBundleV2Manager::RestartScript() {
  if (!_fsm) return;
  _fsm->SetEnabled(false);
  _fsm->SetEnabled(true);
}

void StarterBundleV2Manager::OnLevelComplete(const LevelSuccessEvent&) {
  if (CanOffer() && IsFeatureOn()) RestartScript();
}

// The offered bundles.

const StarterBundleV2Manager::Bundle* StarterBundleV2Manager::Configured(int index) const {
  const std::vector<Bundle>& bundles = starterBundleConfig.Bundles;
  return index >= 0 && index < std::ssize(bundles) ? &bundles[index] : nullptr;
}

void StarterBundleV2Manager::StarterBundleAdded(const UpdateStarterBundleEvent& event) {
  const Bundle* wanted = Configured(event.BundleIndex);
  if (!wanted)
    return DebugLog::LogError(Format("There is no starter bundle {0}", event.BundleIndex));
  if (CurrentlyDisplayedBundles.contains(event.BundleIndex) ||
      PlayerRecord().maxLevelId < wanted->SurfacingLevel || !AddBundle(*wanted))
    return;
  const std::string id = wanted->PriceBundleId;
  if (IsFtueCompleted(id)) return;
  QueuePopup(*wanted, [id] { PlayerRecord().completedFtues.push_back(id); });
}

bool StarterBundleV2Manager::AddBundle(const Bundle& bundle) {
  if (!StarterBundleExtensions::IsValid(bundle)) {
    DebugLog::LogError("Bundle is not valid and will not be displayed.");
    return false;
  }
  if (!EconomyManager::Instance().IapBundleExists(bundle.PriceBundleId)) {
    DebugLog::LogError("Bundle does not exist: " + bundle.PriceBundleId);
    return false;
  }
  if (!BundleDisplayEndTimes.contains(bundle.PriceBundleId)) {
    BundleDisplayEndTimes[bundle.PriceBundleId] =
        PlayerClockManager::CurrentEpoch() + bundle.LengthOfTimeToShowMs;
    PlayerKeyValue::SetStringValue(Key::StarterBundlesV2Data,
                                   WriteJson(ToValue(BundleDisplayEndTimes)));
    PlayerKeyValue::Save();
    AnalyticsManager::OnStarterBundleV2Start(bundle);
  }
  CurrentlyDisplayedBundles[bundle.BundleIndex] = bundle;
  Events::Raise(NoticesController::StarterBundleV2HUDEvent{
      .Enable = true, .BundleId = bundle.PriceBundleId, .Bundle = bundle});
  return true;
}

bool StarterBundleV2Manager::HasPurchasedBundle(int index) const {
  return std::ranges::count(PlayerRecord().PurchasedStarterBundles, index) > 0;
}

bool StarterBundleV2Manager::BundleExpired(const Bundle& bundle) const {
  if (bundle.PriceBundleId.empty()) return true;
  auto end = BundleDisplayEndTimes.find(bundle.PriceBundleId);
  return end != BundleDisplayEndTimes.end() && end->second < PlayerClockManager::CurrentEpoch();
}

bool StarterBundleV2Manager::BundleExpired(int index) const {
  const Bundle* bundle = Configured(index);
  return !bundle || BundleExpired(*bundle);
}

bool StarterBundleV2Manager::IsLastChanceEnabled(const Bundle& bundle) const {
  auto end = BundleDisplayEndTimes.find(bundle.PriceBundleId);
  if (end == BundleDisplayEndTimes.end() ||
      PlayerKeyValue::GetStringValue(Key::StarterBundlesV2LastChanceDeclined) ==
          bundle.PriceBundleId)
    return false;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  return now > end->second && now < end->second + bundle.LastChanceDurationMs;
}

bool StarterBundleV2Manager::IsLastChanceEnabled(int index) const {
  const Bundle* bundle = Configured(index);
  return bundle && IsLastChanceEnabled(*bundle);
}

bool StarterBundleV2Manager::IsOpen(const Bundle& bundle) const {
  return IsFeatureOn() && (!BundleExpired(bundle) || IsLastChanceEnabled(bundle));
}

void StarterBundleV2Manager::DeclineLastChance(const Bundle& bundle) {
  PlayerKeyValue::SetStringValue(Key::StarterBundlesV2LastChanceDeclined, bundle.PriceBundleId);
  PlayerKeyValue::Save();
}

void StarterBundleV2Manager::StorePurchaseSucceeded(Bundle bundle) {
  if (!HasPurchasedBundle(bundle.BundleIndex))
    PlayerRecord().PurchasedStarterBundles.push_back(bundle.BundleIndex);
  CurrentlyDisplayedBundles.erase(bundle.BundleIndex);
  Events::Raise(NoticesController::StarterBundleV2HUDEvent{
      .Enable = false, .BundleId = bundle.PriceBundleId, .Bundle = bundle});
  AnalyticsManager::OnStarterBundleV2Purchased(bundle);
}

void StarterBundleV2Manager::OnLatePurchase(const LatePurchaseEvent& event) {
  const std::vector<Bundle>& bundles = starterBundleConfig.Bundles;
  auto sold = std::ranges::find(bundles, event.BundleId, &Bundle::PriceBundleId);
  if (sold != bundles.end()) StorePurchaseSucceeded(*sold);
}

// When bundles are shown by themselves.

/// Ended bundles stay in `CurrentlyDisplayedBundles`, but are not shown.
const StarterBundleV2Manager::Bundle* StarterBundleV2Manager::TryGetSurfacableBundle() const {
  const Bundle* cheapest = nullptr;
  for (const auto& [index, bundle] : CurrentlyDisplayedBundles) {
    if (IsOpen(bundle) && (!cheapest || PriceOf(bundle) < PriceOf(*cheapest))) cheapest = &bundle;
  }
  return cheapest;
}

void StarterBundleV2Manager::SurfaceStarterBundle(const Action& onSurface) {
  if (const Bundle* bundle = TryGetSurfacableBundle()) QueuePopup(*bundle, onSurface);
}

void StarterBundleV2Manager::PurchaseExtraMoves(const SessionEvent& event) {
  if (event.EventType == SessionEvent::SessionEventType::AddMove) SurfaceStarterBundle();
}

void StarterBundleV2Manager::OnMapSceneLoadedEvent(const MapSceneLoadedEvent&) {
  constexpr Key LastTime = Key::LastStarterBundleV2HCAutoSurfaceShowTime;
  const Bundle* bundle = TryGetSurfacableBundle();
  if (!bundle) return;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  std::int64_t last = LastDone(PlayerKeyValue::GetLongValue(LastTime).value_or(0), now);
  bool mayTellOfCoins = now - last > LowCoinsPauseMs;
  if (ThePlayer().HardCurrencyBalance() < bundle->LowCoinSurfacingThreshold && mayTellOfCoins) {
    SurfaceStarterBundle([] {
      PlayerKeyValue::SetLongValue(LastTime, PlayerClockManager::CurrentEpoch());
      PlayerKeyValue::Save();
    });
  } else if (!ThePlayer().HasLives()) {
    SurfaceStarterBundle();
  }
}

// A single bundle.

std::int64_t StarterBundleExtensions::GetTimeRemaining(
    const StarterBundleV2Manager::Bundle& bundle) {
  const auto& ends = StarterBundleV2Manager::Instance()->BundleDisplayEndTimes;
  auto end = ends.find(bundle.PriceBundleId);
  if (end != ends.end())
    return std::max<std::int64_t>(0, end->second - PlayerClockManager::CurrentEpoch());
  DebugLog::LogError("Unable to find bundle: " + bundle.PriceBundleId);
  return 0;
}

bool StarterBundleExtensions::IsValid(const StarterBundleV2Manager::Bundle& bundle) {
  return !bundle.Title.empty() && !bundle.DisplayedCharacterName.empty() &&
         !bundle.CoinPackIcon.empty() && !bundle.NoticeIcon.empty();
}
