#include "Scripts/Store/Sales/SalesManager.h"

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentForm.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Records.h"
#include "Scripts/Analytics/Store/SpendingAnalytics.h"
#include "Scripts/App/Core/ThreadManager.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/Offers/LinkCampaigns.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Sales/SalePurchaseEvent.h"

namespace {

const ContentForm<std::vector<SalesManager::Config>> holidaySalesForm("remote/holiday_sales");

const ContentNames saleTypes("type of sale",
                             [] { return std::set<std::string>{"Default", "Upsell", "Downsell"}; });
const ContentNeeds needs("remote/holiday_sales", {"AvailableBundles"});
const ContentReferences conditions("remote/holiday_sales",
                                   {{"UnlockQuestId", "quest"}, {"SaleType", "type of sale"}});

using ListExtensions::Contains;

/// The build makes a picture for each bundle that the theme can sell.
const ContentUse salePictures("remote/holiday_sales", [](const Value& sales) {
  ContentCheck& check = *ContentCheck::Running();
  for (const Value& sale : sales.Items()) {
    const std::string theme = StringExtensions::ToUpper(sale["Type"].ToText());
    for (const char* list : {"AvailableBundles", "PossibleBundles"}) {
      for (const Value& bundle : sale[list].Items()) {
        const std::string picture = theme + "_" + bundle.ToText();
        if (check.Knows("bundle", bundle.ToText()) && !check.Knows("picture", picture))
          check.Complain(bundle, Format("no sale has a picture for {0}", bundle.ToText()));
      }
    }
  }
});

constexpr double SecondsBetweenStarts = 1;

/// Null while no player is loaded.
PlayerData* PlayersRecord() {
  return PlayerPersistenceManager::IsPlayerLoaded() ? &PlayerRecord() : nullptr;
}

/// Null if the player does not have this sale.
SalesProgressData* ProgressIn(const std::string& saleId) {
  PlayerData* record = PlayersRecord();
  if (!record || !record->ActiveSales.contains(saleId)) return nullptr;
  return &record->ActiveSales.at(saleId);
}

/// Whether the player was offered the bundle and has not bought it.
bool Awaits(const SalesProgressData& progress, const std::string& bundleId) {
  return progress.SelectedSaleBundles && Contains(*progress.SelectedSaleBundles, bundleId) &&
         !Contains(progress.PurchasedBundles, bundleId);
}

bool AreSalesOff() {
  return GameManager::Exists() && !IsFeatureOn(FeatureGates::FeatureType::IAP_SALE_EVENT);
}

/// The bundles that `ids` name, the cheapest first.
std::vector<const StoreItem*> ByPrice(const std::vector<std::string>& ids) {
  std::vector<const StoreItem*> bundles;
  for (const std::string& id : ids) {
    if (const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(id))
      bundles.push_back(bundle);
  }
  std::ranges::stable_sort(bundles, {}, &StoreItem::PriceUsd);
  return bundles;
}

}  // namespace

SalesManager::SalesManager() {
  Events::AddListener(this, &SalesManager::OnAuthEvent);
  Events::AddListener(this, &SalesManager::OnRecordTakenOver);
  Events::AddListener(this, &SalesManager::OnLatePurchase);
}
SalesManager::~SalesManager() {
  Events::RemoveListener(this, &SalesManager::OnAuthEvent);
  Events::RemoveListener(this, &SalesManager::OnRecordTakenOver);
  Events::RemoveListener(this, &SalesManager::OnLatePurchase);
  _starts.Cancel();
}

void SalesManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType != AuthEvent::Type::BackendIdentityChange) return;
  _pastProgress.clear();
  Init();
}

/// The other device may not have seen the running sales begin.
void SalesManager::OnRecordTakenOver(const RecordTakenOverEvent&) {
  for (const std::string& id : _currentSales) TryInitSalesProgressData(id);
}

// Which sales there are.

void SalesManager::Init() {
  _configs.clear();
  _pastSales.clear();
  _currentSales.clear();
  _starts.Cancel();
  _linkCampaigns = Make<LinkCampaigns>();  // the old one forgets its plans
  if (AreSalesOff()) return;
  _linkCampaigns->InitPuzzlePopupSales();
  for (const Value& each : ExperimentManager::Instance().HolidaySalesConfig().Items()) {
    if (each.IsMap())
      AddConfig(ToRecord<Config>(each, "holiday_sales"));
    else
      DebugLog::LogError("[SalesManager] Skip what is no sale: " + each.ToText());
  }
  std::ranges::stable_sort(_pastSales, std::greater(), &Config::StartTime);
  StartSalesThatAreDue();
  // Polls, because no timer runs while the game is in the background.
  _starts = Timers::Every(SecondsBetweenStarts, [this] { StartSalesThatAreDue(); });
}

void SalesManager::AddConfig(const Config& config) {
  bool isOver =
      config.IsExpired() && config.LastChanceEndTime() < PlayerClockManager::CurrentEpoch();
  if (isOver) {
    _pastSales.push_back(config);
    if (const SalesProgressData* progress = ProgressIn(config.Id))
      _pastProgress[config.Id] = *progress;
  }
  if (isOver || !config.IsMinVersionMeet()) return TryCleanUpSalesPlayerData(config.Id);
  const char* fault = config.Id.empty()                 ? "it has no id"
                      : _configs.contains(config.Id)    ? "another one has its id"
                      : config.AvailableBundles.empty() ? "it offers nothing"
                      : !config.AllBundlesExists()      ? "due to missing economy bundles"
                                                        : nullptr;
  if (fault)
    return DebugLog::LogWarning(Format("[SalesManager] Skip sales {0} {1}", config.Id, fault));
  _configs[config.Id] = config;
}

void SalesManager::StartSalesThatAreDue() {
  for (const auto& [id, config] : _configs) {
    if (!config.IsStarted() || Contains(_currentSales, id)) continue;
    _currentSales.push_back(id);
    TryInitSalesProgressData(id);
  }
}

void SalesManager::TryInitSalesProgressData(const std::string& saleId) {
  PlayerData* record = PlayersRecord();
  if (!record || record->ActiveSales.contains(saleId)) return;
  SetProperSelectedSalesBundles(record->ActiveSales[saleId], saleId);
}

void SalesManager::TryCleanUpSalesPlayerData(const std::string& saleId) {
  if (PlayerData* record = PlayersRecord()) record->ActiveSales.erase(saleId);
}

const SalesManager::Config* SalesManager::Find(const std::string& saleId) const {
  auto found = _configs.find(saleId);
  return found == _configs.end() ? nullptr : &found->second;
}

std::vector<SalesManager::Config> SalesManager::GetActiveSaleConfigs() const {
  std::vector<Config> active;
  for (const std::string& id : _currentSales) {
    if (const Config* config = Find(id))
      active.push_back(*config);
    else
      DebugLog::LogError("[SalesManager] Failed to find the active sale config: " + id);
  }
  return active;
}

std::optional<SalesManager::Config> SalesManager::GetActiveSaleConfig(
    const std::string& saleId) const {
  bool isActive = std::ranges::count(_currentSales, saleId) > 0;
  const Config* config = isActive ? Find(saleId) : nullptr;
  return config ? std::optional(*config) : std::nullopt;
}

// What a player is offered.

SalesManager::Bundles SalesManager::SelectProperBundlesForSale(int maxSpend,
                                                               const Config& config) const {
  const Bundles& usual = config.AvailableBundles;
  if (config.SaleType.empty() || config.SaleType == "Default" || usual.empty()) return usual;
  bool isUpsell = config.SaleType == "Upsell";
  std::vector<const StoreItem*> pool = ByPrice(config.PossibleBundles);
  if (pool.size() < usual.size()) {
    DebugLog::LogError(
        Format("There must be at least {0} possible bundles for dynamic sale types! Falling back "
               "to default.",
               usual.size()));
    return usual;
  }
  if (!isUpsell && config.SaleType != "Downsell") {
    DebugLog::LogError("Unknown sale type: " + config.SaleType + ". Showing default.");
    return usual;
  }

  Bundles selected;
  if (!config.FreeSlotDisabled) selected.push_back(usual.front());
  std::size_t slots = usual.size() - selected.size();
  if (slots == 0) return selected;
  // Selects a run of bundles with neighbouring prices: the first run whose cheapest bundle, or for
  // "Downsell" dearest, costs at least `maxSpend`; otherwise the dearest run.
  std::size_t first = 0, deciding = isUpsell ? 0 : slots - 1;
  while (first + slots < pool.size() && pool[first + deciding]->PriceUsd < maxSpend) ++first;
  for (std::size_t i = 0; i < slots; ++i) selected.push_back(pool[first + i]->Id);
  return selected;
}

void SalesManager::SetProperSelectedSalesBundles(SalesProgressData& progress,
                                                 const std::string& saleId) const {
  const Config* config = Find(saleId);
  if (!config)
    return DebugLog::LogError("[SalesManager] Holiday Sales Config is missing sale: " + saleId);
  Log::Message("[SalesManager] SetProperSelectedSalesBundles: " + saleId);
  PlayerData* record = PlayersRecord();
  progress.SelectedSaleBundles = SelectProperBundlesForSale(record ? record->maxSpend : 0, *config);
}

std::vector<StoreItem> SalesManager::GetPurchasableSaleStoreItems(const std::string& saleId) const {
  const SalesProgressData* progress = ProgressIn(saleId);
  std::optional<Config> config = GetActiveSaleConfig(saleId);
  if (!progress || !config || !progress->SelectedSaleBundles ||
      progress->SelectedSaleBundles->size() != config->AvailableBundles.size())
    return {};
  std::vector<StoreItem> items;
  for (const std::string& id : *progress->SelectedSaleBundles) {
    bool isKnown = std::ranges::count(progress->PurchasedBundles, id) > 0 ||
                   std::ranges::count(items, id, &StoreItem::Id) > 0;
    const StoreItem* bundle = isKnown ? nullptr : EconomyManager::Instance().GetBundleInfo(id);
    if (bundle) items.push_back(*bundle);
  }
  return items;
}

// What a player has bought.

void SalesManager::CompletePurchase(const std::string& saleId, const std::string& bundleId) {
  TryApplyFreeAdditionalBundle(saleId, bundleId);
  MarkSaleBundlePurchased(saleId, bundleId);
  Events::Raise(SalePurchaseEvent());
  AnalyticsManager::RecordIapEventSale(bundleId, saleId);
}

/// The sale may have ended before the player paid, but they still get its free extra.
void SalesManager::OnLatePurchase(const LatePurchaseEvent& event) {
  std::string saleId = event.OfferId ? *event.OfferId : GuessSaleOf(event.BundleId);
  if (Find(saleId)) return CompletePurchase(saleId, event.BundleId);
  auto past = std::ranges::find(_pastSales, saleId, &Config::Id);
  if (past == _pastSales.end()) return;
  auto progress = _pastProgress.find(saleId);
  bool isKnown = progress != _pastProgress.end() && progress->second.SelectedSaleBundles;
  GiveExtraOf(*past, isKnown ? *progress->second.SelectedSaleBundles : past->AvailableBundles,
              event.BundleId);
}

/// For purchases that began before the game recorded offers.
std::string SalesManager::GuessSaleOf(const std::string& bundleId) const {
  for (const auto& [id, config] : _configs) {
    const SalesProgressData* progress = ProgressIn(id);
    if (progress && Awaits(*progress, bundleId)) return id;
  }
  for (const Config& config : _pastSales) {
    auto progress = _pastProgress.find(config.Id);
    if (progress != _pastProgress.end() && Awaits(progress->second, bundleId)) return config.Id;
  }
  auto past = std::ranges::find_if(_pastSales, [&](const Config& config) {
    return Contains(config.AvailableBundles, bundleId);
  });
  return past == _pastSales.end() ? "" : past->Id;
}

void SalesManager::Give(const std::string& bundleId) {
  EconomyManager::Instance().PurchaseBundle(bundleId);
}

void SalesManager::TryApplyFreeAdditionalBundle(const std::string& saleId,
                                                const std::string& bundleId) {
  const SalesProgressData* progress = ProgressIn(saleId);
  if (!progress) return DebugLog::LogError("[SalesManager] Sale data does not exist: " + saleId);
  const Config* config = Find(saleId);
  if (!config) return DebugLog::LogError("Cannot find sale config of " + saleId);
  if (!progress->SelectedSaleBundles) return;
  GiveExtraOf(*config, *progress->SelectedSaleBundles, bundleId);
}

/// The extra stands in the same slot as the bundle that it comes with.
void SalesManager::GiveExtraOf(const Config& config, const Bundles& selected,
                               const std::string& bundleId) {
  auto slot = static_cast<std::size_t>(std::ranges::find(selected, bundleId) - selected.begin());
  const Bundles& extras = config.FreeAdditionalBundles;
  if (slot < selected.size() && slot < extras.size() && !extras[slot].empty())
    Give(std::string(extras[slot]));
}

void SalesManager::MarkSaleBundlePurchased(const std::string& saleId, const std::string& bundleId) {
  PlayerData* record = PlayersRecord();
  if (!record) return DebugLog::LogError("[SalesManager] Sale data does not exist: " + saleId);
  Bundles& purchased = record->ActiveSales[saleId].PurchasedBundles;
  if (std::ranges::count(purchased, bundleId) > 0) {
    return DebugLog::LogError("[SalesManager] Sale bundle was already purchased: " + saleId + " " +
                              bundleId);
  }
  purchased.push_back(bundleId);
  const Config* config = Find(saleId);
  if (!config) return DebugLog::LogError("Cannot find sale config of " + saleId);
  if (config->IsSalesCompletedByPlayer() && !config->FinalBonusBundle.empty())
    Give(std::string(config->FinalBonusBundle));
}
