#include "Scripts/Store/Offers/LapsedPayerSaleManager.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Timers.h"
#include "Scripts/Analytics/Store/OfferAnalytics.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/Store/Offers/LapsedPayerLockedOfferPopupController.h"
#include "Scripts/Store/Offers/LapsedPayerPopupController.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(LapsedPayerSaleManager)

namespace {

using Bundle = LapsedPayerSaleManager::Bundle;
using Feature = FeatureGates::FeatureType;

constexpr double SecondsBetweenLooks = 0.25;

bool IsSold(const std::string& bundleId) {
  const StoreItem* item = EconomyManager::Instance().GetBundleInfo(bundleId);
  return item && InAppPurchaseManager::Instance().GetStoreProduct(item->GetProductId());
}

OpenPopupCommand::Kind OfferPopup(const char* name) {
  return {.name = name, .type = CommandQueue::CommandType::AUTOMATIC_SALES};
}

}  // namespace

void LapsedPayerSaleManager::OnCreated() {
  ExperimentManager::Instance().Subscribe(
      this, "lapsed_payer", RemoteValue::Taker(this, &LapsedPayerSaleManager::SetConfig));
  Events::AddListener(this, &LapsedPayerSaleManager::OnLatePurchase);
  Events::AddListener(this, &LapsedPayerSaleManager::OnAuthEvent);
}

void LapsedPayerSaleManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendIdentityChange) return;
  _showingNotice.Stop();
  RunSaleWhenReady();
}

void LapsedPayerSaleManager::SetConfig(const LapsedPayerConfig& config) {
  Log::Message("[LapsedPayerSaleManager] SetConfig");
  lapsedPayerConfig = config;
  RunSaleWhenReady();
}

/// After a restart, the products may be known before the record is loaded again.
void LapsedPayerSaleManager::RunSaleWhenReady() {
  if (InAppPurchaseManager::Instance().IsInitialized() &&
      PlayerPersistenceManager::IsPlayerLoaded() && GameManager::Instance()->IsStartUpCompleted()) {
    Events::RemoveListener(this, &LapsedPayerSaleManager::OnProductDataReceived);
    Events::RemoveListener(this, &LapsedPayerSaleManager::OnStartupComplete);
    RunSale();
  } else {
    Events::AddListener(this, &LapsedPayerSaleManager::OnProductDataReceived);
    Events::AddListener(this, &LapsedPayerSaleManager::OnStartupComplete);
  }
}

/// The starter offers wait for the same event and go first: while one is on, no new offer begins.
void LapsedPayerSaleManager::OnProductDataReceived(const IapManagerInitialized&) {
  if (!GameManager::Instance()->IsStartUpCompleted()) return;
  Events::RemoveListener(this, &LapsedPayerSaleManager::OnProductDataReceived);
  Timers::AfterReal(0, Bind([this] {
                      RunSaleWhenReady();
                      CommandQueueHelpers::RunIfIdle();
                    }));
}

// The offer's times.

std::int64_t LapsedPayerSaleManager::StartTime() {
  return LastDone(PlayerRecord().timeOfLastLapsedPayerSale, PlayerClockManager::CurrentEpoch());
}

TimeSpan LapsedPayerSaleManager::TimeSinceStart() {
  return {PlayerClockManager::CurrentEpoch() - StartTime()};
}
TimeSpan LapsedPayerSaleManager::TimeRemaining(const Bundle& bundle) {
  return PlayerClockManager::TimeLeftUntil(EndTime(bundle));
}

bool LapsedPayerSaleManager::BundleExpired(const Bundle& bundle) {
  return !PlayerPersistenceManager::IsPlayerLoaded() ||
         TimeSinceStart().milliseconds > bundle.SaleDurationMs;
}

bool LapsedPayerSaleManager::IsLastChanceEnabled(const Bundle& bundle) {
  std::string declined =
      PlayerKeyValue::GetStringValue(PlayerKeyValue::Key::LapsedPayerLastChanceDeclined);
  return !bundle.IsLockedOffer && !bundle.PriceBundleIds.empty() &&
         declined != bundle.PriceBundleIds[0] && BundleExpired(bundle) &&
         PlayerClockManager::CurrentEpoch() < LastChanceEndTime(bundle);
}

// Who gets the offer.

bool LapsedPayerSaleManager::IsPlayerEligible() {
  if (!IsFeatureOn(Feature::LAPSED_PAYER_SALE) || !PlayerPersistenceManager::IsPlayerLoaded())
    return false;
  const PlayerData& record = PlayerRecord();
  bool isB = record.lapsedPayerSaleVariant
                 ? BundleExpired(VariantA()) || IsLastChanceEnabled(VariantB())
                 : !BundleExpired(VariantB());
  const Bundle& variant = BundleVariant.emplace(isB ? VariantB() : VariantA());
  if (record.maxLevelId < variant.SurfacingLevel) return false;
  if (!BundleExpired(variant) || IsLastChanceEnabled(variant)) {
    return record.timeOfLapsedPayerSalePurchase == 0 ||
           StartTime() >= record.timeOfLapsedPayerSalePurchase;
  }
  std::int64_t sinceSpend = PlayerClockManager::CurrentEpoch() - record.lastMaxSpendUpdateTime;
  if (sinceSpend < variant.TimeForLapseMs || IsEligleForStarterBundle()) return false;
  return StartTime() == 0 || TimeSinceStart().milliseconds >= variant.TimeForLapseMs;
}

bool LapsedPayerSaleManager::IsEligleForStarterBundle() {
  return IsFeatureOn(Feature::STARTER_BUNDLE_V2) && StarterBundleV2Manager::Exists() &&
         !StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles.empty();
}

bool LapsedPayerSaleManager::CanSell() const {
  const std::vector<std::string>& ids = BundleVariant->PriceBundleIds;
  auto missing = std::ranges::find_if_not(ids, IsSold);
  if (!ids.empty() && missing == ids.end()) return true;
  DebugLog::LogError(Format("[LapsedPayerSaleManager] The store does not sell \"{0}\"",
                            ids.empty() ? "" : *missing));
  return false;
}

// The offer's course.

void LapsedPayerSaleManager::RunSale() {
  if (lapsedPayerConfig.Bundles.size() < 2 || !IsPlayerEligible() || !CanSell()) return;
  if (StartTime() == 0 || TimeSinceStart().milliseconds > BundleVariant->SaleDurationMs)
    BeginOffer();
  QueuePopup();
  _showingNotice.Stop();
  _showingNotice = StartRoutine(&LapsedPayerSaleManager::ShowNotice);
}

void LapsedPayerSaleManager::BeginOffer() const {
  PlayerData& record = PlayerRecord();
  record.timeOfLastLapsedPayerSale = PlayerClockManager::CurrentEpoch();
  record.lapsedPayerLockedOfferUnlockedIndex = 0;
  record.lapsedPayerSaleVariant = !BundleVariant->IsLockedOffer;
  AnalyticsManager::RecordAutomaticSaleStart(TimeRemaining(*BundleVariant).milliseconds / 1000,
                                             record.maxLevelId, BundleVariant->PriceBundleIds[0]);
  if (BundleVariant->IsLockedOffer)
    AnalyticsManager::RecordLockedOfferSaleStart(LockedOfferSaleId());
}

void LapsedPayerSaleManager::QueuePopup() const {
  Owner<AbstractCommand> command;
  if (BundleVariant->IsLockedOffer) {
    command = MakeOpenPopupCommand<LapsedPayerLockedOfferPopupController>(
        OfferPopup("OpenLapsedPayerLockedOfferPopupCommand"),
        [bundle = *BundleVariant](auto& popup) { popup.Init(bundle); });
  } else {
    command = MakeOpenPopupCommand<LapsedPayerPopupController>(
        OfferPopup("OpenLapsedPayerPopupCommand"),
        [bundle = *BundleVariant](auto& popup) { popup.Init(bundle); });
  }
  CommandQueue::Instance().AddCommand(std::move(command));
}

/// The map's display gets the event only while it is shown.
Task<> LapsedPayerSaleManager::ShowNotice() {
  while (!UIManager::Exists() || !UIManager::Instance()->MapHUD() ||
         !UIManager::Instance()->MapHUD()->IsActive()) {
    co_await Seconds(SecondsBetweenLooks);
  }
  Events::Raise(NoticesController::LapsedPayerHUDEvent{.Enable = true, .Bundle = *BundleVariant});
}

/// Ignores purchases in earlier offers, which are over.
void LapsedPayerSaleManager::OnLatePurchase(const LatePurchaseEvent& event) {
  if (event.OfferId && event.OfferId != OfferId()) return;
  PlayerData& record = PlayerRecord();
  for (const Bundle& offer : lapsedPayerConfig.Bundles) {
    const std::vector<std::string>& ids = offer.PriceBundleIds;
    auto bought = std::ranges::find(ids, event.BundleId);
    if (bought == ids.end() || offer.IsLockedOffer == record.lapsedPayerSaleVariant) continue;
    if (!offer.IsLockedOffer) return NotePlainPurchase();
    int& unlocked = record.lapsedPayerLockedOfferUnlockedIndex;
    unlocked = std::max(unlocked, static_cast<int>(bought - ids.begin()) + 1);
  }
}

void LapsedPayerSaleManager::NotePlainPurchase() {
  PlayerRecord().timeOfLapsedPayerSalePurchase = PlayerClockManager::CurrentEpoch();
  Events::Raise(NoticesController::LapsedPayerHUDEvent{.Enable = false});
}

// For analytics.

std::string LapsedPayerSaleManager::ContextId() const {
  if (!BundleVariant) return "unknown";
  return BundleVariant->IsLockedOffer ? "lapsed_payer_b" : "lapsed_payer_a";
}

std::string LapsedPayerSaleManager::OfferId() { return Format("LapsedPayer-{0}", StartTime()); }

std::string LapsedPayerSaleManager::LockedOfferSaleId() {
  return Format("LockedOffer-{0}", StartTime());
}
