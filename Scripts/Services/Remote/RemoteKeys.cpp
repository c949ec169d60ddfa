#include "Scripts/Services/Remote/RemoteKeys.h"

#include "Engine/Content/ContentCheck.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/App/Commands/AppCommands.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Store/Offers/TryWrenfoldPopupController.h"

namespace {

using Read = decltype(RemoteKey::Read);
using Ints = RemoteSettings::Ints;
template <class T>
using Setting = T RemoteSettings::*;

// The kinds of values.

void Convert(const RemoteValue& value, bool& into) { into = value.ToBool(); }
void Convert(const RemoteValue& value, int& into) { into = value.ToInt(); }
void Convert(const RemoteValue& value, std::int64_t& into) { into = value.ToLong(); }
void Convert(const RemoteValue& value, std::string& into) { into = value.Text; }
template <class T>
void Convert(const RemoteValue& value, std::optional<T>& into) {
  into = value.To<T>();
}
template <class T>
void Convert(const RemoteValue& value, T& into) {
  into = value.To<T>().value_or(T());
}

Value JsonOfKind(const RemoteValue& value, Value::Kind kind) {
  Value json = value.ToJson();
  if (json.IsNone() || json.GetKind() == kind) return json;
  throw std::invalid_argument(kind == Value::Kind::Map ? "expected named members"
                                                       : "expected a list");
}

// How values are taken.

template <class T>
Read Into(Setting<T> setting) {
  return [=](ExperimentManager& to, const RemoteValue& value) { Convert(value, to.*setting); };
}

/// For records of other parts of the game.
Read AsJson(Setting<Value> setting, Value::Kind kind = Value::Kind::Map) {
  return [=](ExperimentManager& to, const RemoteValue& value) {
    to.*setting = JsonOfKind(value, kind);
  };
}

/// For a list that the game cannot do without.
Read IntoUnlessEmpty(Setting<Ints> setting) {
  return [=](ExperimentManager& to, const RemoteValue& value) {
    Ints list;
    Convert(value, list);
    if (list.empty()) throw std::invalid_argument("expected at least one entry");
    to.*setting = std::move(list);
  };
}

/// Sets none for a bad value, instead of keeping the earlier one.
template <class T>
Read OrNone(Setting<T> setting, Read read) {
  return [=](ExperimentManager& to, const RemoteValue& value) {
    to.*setting = T();
    read(to, value);
  };
}

Read Popup(ExperimentManager::MakeCommand command) {
  return [=](ExperimentManager& to, const RemoteValue& value) {
    to.AddCommonPlacementData(value, command);
  };
}

// Values for subscribers are only checked here.
void AnyText(ExperimentManager&, const RemoteValue&) {}
void AnyInt(ExperimentManager&, const RemoteValue& value) { value.ToInt(); }
void AnyMap(ExperimentManager&, const RemoteValue& value) { JsonOfKind(value, Value::Kind::Map); }
void AnyList(ExperimentManager&, const RemoteValue& value) { JsonOfKind(value, Value::Kind::List); }

void SetLevelTokens(ExperimentManager&, const RemoteValue& value) {
  Value json = JsonOfKind(value, Value::Kind::Map);
  if (json.IsNone()) return;
  auto tokens = RemoteValue::ById<std::string>(json);
  AnalyticsManager::SetAttributionTokens({tokens.begin(), tokens.end()});
}

void FileUpdatePopup(ExperimentManager& manager, const RemoteValue& value) {
  bool force = JsonOfKind(value, Value::Kind::Map)["forceUpdate"].ToBool();
  manager.AddCommonPlacementData(
      value, std::bind_front(AppCommands::OpenClientUpdate, manager.AppStoreLink(),
                             manager.GooglePlayLink(), force));
}

void FileSurveyPopup(ExperimentManager& manager, const RemoteValue& value) {
  std::string url = JsonOfKind(value, Value::Kind::Map)["url"].ToText();
  manager.AddCommonPlacementData(value, std::bind_front(AppCommands::OpenSurvey, url));
}

void FileWrenfoldPopup(ExperimentManager& manager, const RemoteValue& value) {
  std::string url = JsonOfKind(value, Value::Kind::Map)["url"].ToText();
  manager.AddCommonPlacementData(value,
                                 std::bind_front(TryWrenfoldPopupController::MakeCommand, url));
}

void FilePushPrompt(ExperimentManager& manager, const RemoteValue& value) {
  if (NotificationHelpers::ShouldRequestPushPermission() &&
      !NotificationHelpers::NotificationsAllowedInSystem()) {
    manager.AddCommonPlacementData(value, AppCommands::OpenAskToAskNative);
  }
}

void ConfigureNotifications(ExperimentManager&, const RemoteValue& value) {
  if (auto config = value.To<NotificationEventManager::Config>())
    NotificationEventManager::Instance().UpdateConfig(*config);
}

/// The queue is never left without a configuration.
void ConfigureCommandQueue(ExperimentManager&, const RemoteValue& value) {
  if (!GameManager::Exists()) return;
  CommandQueue& commands = CommandQueue::Instance();
  try {
    if (auto config = value.To<CommandQueue::Config>())
      commands.SetConfig(*config);
    else
      commands.SetDefaultConfig();
  } catch (const std::exception&) {
    commands.SetDefaultConfig();
    throw;
  }
}

void SetBoardSpeed(ExperimentManager&, const RemoteValue& value) {
  auto config = value.To<GameManager::GameBoardSpeedConfig>();
  if (config && (config->timeScale <= 0 || config->gravityMultiplier <= 0))
    throw std::runtime_error("the board would stand still");
  if (config && GameManager::Exists()) GameManager::Instance()->SetSpeedConfig(config);
}

void SetFeatureGate(ExperimentManager&, const RemoteValue& value) {
  if (GameManager::Exists())
    FeatureGates::Instance().SetExperimentFeatureGate(value.Name, value.ToBool());
}

// How a bad value is logged, if not under its key.
const char* const Silent = "";
std::string LoggedAs(const std::string& name) {
  return "[ExperimentManager] " + name + " exception: {1} {2}";
}

struct MaxSpendAdjustmentsConfig {
  Ints maxSpendAdjustmentTiers;
  int hoursFrequencyToDecreaseMaxSpend = 0;
  RECORD(maxSpendAdjustmentTiers, hoursFrequencyToDecreaseMaxSpend)
};

struct AttributionEventsConfig {
  Ints maxLevelsForBoosterUseAttributionEvent, maxLevelsForMovePurchaseAttributionEvent,
      d0CoinSpendToSendAttribution;
  RECORD(maxLevelsForBoosterUseAttributionEvent, maxLevelsForMovePurchaseAttributionEvent,
         d0CoinSpendToSendAttribution)
};

}  // namespace

std::span<const RemoteKey> RemoteKeys::All() {
  using S = RemoteSettings;
  static const RemoteKey keys[] = {
      {"minClientVersion", Into(&S::_minimumClientVersion)},
      {"maxAvailableLevel", Into(&S::_maxAvailableLevel)},
      {"maxAvailableQuest", Into(&S::_maxAvailableQuest)},
      {"GooglePlayLink", Into(&S::_googlePlayLink)},
      {"AppStoreLink", Into(&S::_appStoreLink)},
      {"ToSLink", Into(&S::_tosLink)},
      {"PrivacyPolicyLink", Into(&S::_privacyPolicyLink)},
      {"facebookPageLink", Into(&S::_facebookPageLink)},
      {"friendInviteLink", Into(&S::_friendInviteLink)},
      {"teamInviteLink", Into(&S::_teamInviteLink)},
      {"download_connection_timeout", Into(&S::_downloadConnectionTimeout)},
      {"download_timeout", Into(&S::_downloadTimeout)},
      {"backend_request_delay", Into(&S::_backendRequestDelay)},
      {"bundleSalesPercentage", Into(&S::_bundleSalesPercentage)},
      {"viralQuestRewards", AnyMap},
      {"store_subscription_product", AnyText},
      {"data_experiment", AnyMap},
      {"language_keys_experiment", AnyMap},
      {"ads_cap", AnyMap, "Remote Config Parsing error: {1}"},
      {"ftue_overrides", AnyMap},
      {"enabled_calendar_type", AnyText},
      {"show_rate_game_popup", Popup(AppCommands::OpenRateOurGame)},
      {.Name = "show_try_wrenfold_popup", .Read = FileWrenfoldPopup, .IsFiledAnew = true},
      // After the links, because it uses them.
      {.Name = "show_update_popup", .Read = FileUpdatePopup, .IsFiledAnew = true},
      {.Name = "show_survey_popup", .Read = FileSurveyPopup, .IsFiledAnew = true},
      {"ask_for_push_native", FilePushPrompt},
      {"ask_for_push_generic", Popup(AppCommands::OpenAskToAsk)},
      {"ask_for_push_rewarded", Popup(AppCommands::OpenAskToAskRewarded)},
      {"level_adjustments", AnyMap, "Failed to parse level adjustment data {2}, exception {1}"},
      {"backend_requests_queue",
       OrNone(&S::_backendQueuedRequests, Into(&S::_backendQueuedRequests)), Silent},
      {"products_to_skip_reporting", OrNone(&S::_productsToSkip, Into(&S::_productsToSkip)),
       Silent},
      {"level_attribution_token", SetLevelTokens, "[ExperimentManager] Unable to deserialize {0}"},
      {"energyEconomy", AnyText},
      {"piggy_bank_config", AnyText, LoggedAs("piggyBankConfig")},
      {"holiday_sales", AsJson(&S::_holidaySalesConfig, Value::Kind::List),
       LoggedAs("holidaySalesConfig")},
      {"teamConfig", AnyText},
      {"cakeDecoratorRewardingCurrencyConfig", AsJson(&S::_cakeDecoratorRewardingCurrencyConfig)},
      {"cakeDecoratorLayerCostOverrides", Into(&S::_cakeDecoratorLayerCostOverrides)},
      {"maxAvailableCakeSet", Into(&S::_maxAvailableCakeSet)},
      {"executeCommandDelay", Into(&S::_executeCommandDelay), Silent},
      {"maxRegionsPerMap", IntoUnlessEmpty(&S::_maxRegionsPerMap)},
      {"welcomeBack", OrNone(&S::_welcomeBack, AsJson(&S::_welcomeBack)), Silent},
      {"eventMgr", AnyMap, "[ExperimentManager] GlobalEventManager.Config exception: {1}"},
      {"maxSpendAdjustments", SetMaxSpendAdjustments},
      {"smartPreFail", AnyMap},
      {"localNotifs", ConfigureNotifications, LoggedAs("localNotifConfig")},
      {"sequenceManager", ConfigureCommandQueue},
      {"levelAdjustmentAfterNAttempts", Into(&S::_levelAdjustAfterNAttemptsConfig)},
      {"starterBundlev2", AnyMap, LoggedAs("starterBundle")},
      {"lapsed_payer", AnyMap, LoggedAs("lapsedPayer")},
      {"teamInviteMinLevel", AnyInt},
      {"maxRetryFetchFacebookData", Into(&S::_maxRetryFetchFacebookData)},
      {"maxAsyncDataDelete", Into(&S::_maxAsyncDataDelete)},
      {"maxSpentThresholdForSorting", Into(&S::_maxSpentThresholdForSorting)},
      {"outOfCoinsSpecialDeal", AsJson(&S::_outOfCoinsSpecialDealConfig)},
      {"dailyLoginOverride", AnyText},
      {"attributionEventsConfig", SetAttributionEvents},
      {"doubleBadgeEventOverride", AnyList},
      {"dynamicTuning", OrNone(&S::_dynamicTuningConfig, Into(&S::_dynamicTuningConfig))},
      {"regionUIExperiment", SetRegionUIContentExperiment},
      {"sideSortingDisabled", Into(&S::_sideSortingDisabled)},
      {"seasonPassStartDates", Into(&S::_seasonPassStartDates)},
      {"gameboard_speed", SetBoardSpeed, LoggedAs("gameBoardSpeed")},
      {"HFS_Unlock_Level", Into(&S::_hfsUnlockLevel)},
      {"post_level_win_v2", AnyMap, LoggedAs("postLevelWinV2")},
      {"textCRMPopup", AnyMap},
      {"command_timeouts", Into(&S::_commandTimeouts)},
      {"show_link_popup", AsJson(&S::_showLinkPopupConfig, Value::Kind::List)},
      {"delayBetweenInterstitialAdsMs", Into(&S::_delayBetweenInterstitialAdsMs)},

      {"feature_enabled_", SetFeatureGate, "[ExperimentManager] {0} exception: {1}",
       StringExtensions::ToUpper},
      {"eventOverride_", AnyText, "[ExperimentManager] EventConfigOverrides failed: {1}",
       StringExtensions::ToLower},
      {"economy_override_", AnyText, LoggedAs("economyOverride")},
      {"level_override_", AnyMap, LoggedAs("levelExperiment")},
  };
  return keys;
}

const RemoteKey* RemoteKeys::FindFor(std::string_view name) {
  auto takes = [&](const RemoteKey& key) {
    return key.IsFamily() ? name.starts_with(key.Name) : name == key.Name;
  };
  auto key = std::ranges::find_if(All(), takes);
  return key == All().end() ? nullptr : &*key;
}

const RemoteKey* RemoteKeys::Find(std::string_view name) {
  auto key = std::ranges::find(All(), name, &RemoteKey::Name);
  return key == All().end() ? nullptr : &*key;
}

void RemoteKeys::SetMaxSpendAdjustments(ExperimentManager& manager, const RemoteValue& value) {
  auto config = value.To<MaxSpendAdjustmentsConfig>();
  if (!config) return;
  manager._maxSpendAdjustmentTiers = config->maxSpendAdjustmentTiers;
  manager._hoursFrequencyToDecreaseMaxSpend = config->hoursFrequencyToDecreaseMaxSpend;
}

void RemoteKeys::SetAttributionEvents(ExperimentManager& manager, const RemoteValue& value) {
  auto config = value.To<AttributionEventsConfig>();
  if (!config) return;
  manager._maxLevelsForBoosterAttributionEvent = config->maxLevelsForBoosterUseAttributionEvent;
  manager._maxLevelsForExtraMovesAttributionEvent =
      config->maxLevelsForMovePurchaseAttributionEvent;
  manager._d0CoinSpendToSendAttribution = config->d0CoinSpendToSendAttribution;
}

void RemoteKeys::SetRegionUIContentExperiment(ExperimentManager& manager,
                                              const RemoteValue& value) {
  std::map<int, std::string> contents;
  for (const auto& [region, content] : RemoteValue::ById<std::string>(value.ToJson()))
    contents[region] = content;
  manager._regionUIContentExperiments = std::move(contents);
}

// One key.

std::vector<RemoteValue> RemoteKey::FindIn(const std::map<std::string, std::string>& values) const {
  std::vector<RemoteValue> found;
  for (const auto& [key, text] : values) {
    if (!IsFamily() && key == Name) found.push_back({key, text});
    if (IsFamily() && key.starts_with(Name) && !text.empty()) {
      std::string_view rest = StringExtensions::Trim(std::string_view(key).substr(Name.size()));
      found.push_back({Spell ? Spell(rest) : std::string(rest), text});
    }
  }
  return found;
}

bool RemoteKey::Apply(ExperimentManager& manager, const RemoteValue& value) const {
  return Guard(value, [&] { Read(manager, value); });
}

bool RemoteKey::Guard(const RemoteValue& value, const std::function<void()>& use) const {
  try {
    use();
    return true;
  } catch (const std::exception& error) {
    std::string key = std::string(Name) + (IsFamily() ? value.Name : "");
    if (ContentCheck* check = ContentCheck::Running())
      check->Complain({}, error.what());
    else if (!ErrorLine.empty())
      DebugLog::LogError(Format(ErrorLine, key, error.what(), value.Text));
    return false;
  }
}
