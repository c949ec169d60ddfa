#include "Scripts/Services/Remote/ExperimentManager.h"

#include "Engine/Content/Asset.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/RemoteConfigService.h"
#include "Scripts/Services/Remote/RemoteKeys.h"

struct ExperimentManager::Subscription {
  const RemoteKey* key = nullptr;
  Ref<Counted> owner;
  Listener listener;
  std::function<void()> clear;
};

namespace {

using enum ExperimentEvent::EventType;

constexpr std::int64_t MinFetchMs = 720'000, FetchTimeOutMs = 10'000;

struct Placement {
  std::optional<UIPlacementPoint> placement;
  int level_id = 0;
  std::optional<std::string> quest_id, ftue_name;
  RECORD(placement, level_id, quest_id, ftue_name)
};

RemoteConfigService& Service() { return HostedServices::Instance().RemoteConfig(); }
void LogError(const std::string& text) { DebugLog::LogError("[ExperimentManager] " + text); }
void Raise(ExperimentEvent::EventType type) { Events::Raise(ExperimentEvent{.Type = type}); }

/// Calls `success` or `failure`, if the manager still exists.
Completion<bool> Then(Ref<ExperimentManager> manager, std::function<void()> success,
                      std::function<void()> failure) {
  return [=](bool succeeded) {
    if (!manager) return;
    if (succeeded)
      success();
    else
      failure();
  };
}

std::optional<std::string> UnlessEmpty(const std::string& text) {
  return text.empty() ? std::nullopt : std::optional(text);
}

}  // namespace

ExperimentManager::ExperimentManager() = default;
ExperimentManager::~ExperimentManager() = default;

// The defaults.

void ExperimentManager::Init() {
  if (_isInitialized) return Raise(InitComplete);
  auto onFailed = [] { LogError("Failed to initialize remote config"); };
  Service().EnsureInitialized(Then(this, [this] { OnEnsureInitialized(); }, onFailed));
}

void ExperimentManager::OnEnsureInitialized() {
  auto onFailed = [] { LogError("Failed to setup remote config settings"); };
  Service().SetSettings({.FetchTimeOutMs = FetchTimeOutMs, .MinFetchIntervalMs = MinFetchMs},
                        Then(this, [this] { LoadDefaultValues(); }, onFailed));
}

void ExperimentManager::LoadDefaultValues() {
  auto file = Assets::Get<Value>("remoteConfigDefaults");
  if (!file || !file->IsMap()) return LogError("Failed to load remote config defaults");
  RemoteConfigService::Values defaults;
  for (const auto& [key, value] : file->Entries())
    defaults[key] = value.IsMap() || value.IsList() ? WriteJson(value) : value.ToText();
  auto goOn = [this] {
    _isInitialized = true;
    ParseRemoteConfigData(true);
    Raise(InitComplete);
  };
  Service().SetDefaults(std::move(defaults), Then(this, goOn, goOn));
}

// The makers' values.

void ExperimentManager::RefreshRemoteConfig() {
  if (!_isInitialized) return LogError("Must finish init before refresh");
  if (GameManager::IsGameOffline()) return EndWithoutNewValues(DataFetchCancelled);
  Service().Fetch(MinFetchMs,
                  Then(this, [this] { OnFetchSuccess(); }, [this] { OnDataFetchFail(); }));
}

void ExperimentManager::OnFetchSuccess() {
  auto onActivated = [this] {
    ParseRemoteConfigData(false);
    Raise(DataFetchSuccess);
  };
  Service().Activate(Then(this, onActivated, [this] { OnDataFetchFail(); }));
}

void ExperimentManager::OnDataFetchFail() {
  LogError("OnDataFetchFail: " + Service().GetLastFetch().Problem);
  EndWithoutNewValues(DataFetchFail);
}

/// Sets the feature switches again: a restart clears them, and the keys are not read now.
void ExperimentManager::EndWithoutNewValues(ExperimentEvent::EventType reason) {
  ApplyAgain(RemoteKeys::FeatureGates());
  Raise(reason);
}

// Reading the keys.

void ExperimentManager::ParseRemoteConfigData(bool isDefault) {
  _uiPlacements.clear();
  std::erase_if(_subscriptions, [](const Subscription& each) { return !each.owner; });
  RemoteConfigService::Values values = Service().AllValues();
  for (const RemoteKey& key : RemoteKeys::All()) Parse(key, values, isDefault);
}

void ExperimentManager::Parse(const RemoteKey& key, const RemoteConfigService::Values& values,
                              bool isDefault) {
  std::vector<RemoteValue> good;
  for (RemoteValue& value : key.FindIn(values)) {
    value.IsDefault = isDefault;
    if (key.Apply(*this, value)) good.push_back(std::move(value));
  }
  if (!good.empty() || key.IsFamily()) {
    _valuesInForce[&key] = std::move(good);
    TellSubscribers(key, isDefault);
  } else if (key.IsFiledAnew) {  // the earlier value stays in force, but its popup has been cleared
    ApplyAgain(key);
    TellSubscribers(key, isDefault);
  }
}

void ExperimentManager::ApplyAgain(const RemoteKey& key) {
  for (const RemoteValue& value : _valuesInForce[&key]) key.Apply(*this, value);
}

void ExperimentManager::TellSubscribers(const RemoteKey& key, bool isDefault) {
  std::vector<Subscription> listening;  // a copy, because listeners may subscribe
  std::ranges::copy_if(_subscriptions, std::back_inserter(listening),
                       [&](const Subscription& each) { return each.key == &key; });
  for (const Subscription& subscription : listening) {
    if (subscription.owner && subscription.clear && !isDefault) key.Guard({}, subscription.clear);
    Tell(subscription);
  }
}

void ExperimentManager::Tell(const Subscription& subscription) {
  const RemoteKey& key = *subscription.key;
  for (const RemoteValue& value : std::vector(_valuesInForce[&key])) {
    if (subscription.owner) key.Guard(value, [&] { subscription.listener(value); });
  }
}

void ExperimentManager::Subscribe(Counted* owner, std::string_view key, Listener listener) {
  SubscribeToFamily(owner, key, std::move(listener));
}

void ExperimentManager::SubscribeToFamily(Counted* owner, std::string_view prefix,
                                          Listener listener, std::function<void()> clear) {
  const RemoteKey* key = RemoteKeys::Find(prefix);
  if (!key) return LogError(Format("There is no remote key {0}", prefix));
  Subscription subscription{key, owner ? owner : this, std::move(listener), std::move(clear)};
  _subscriptions.push_back(subscription);
  Tell(subscription);
}

// Popups at certain moments.

void ExperimentManager::AddCommonPlacementData(const RemoteValue& data, MakeCommand popupCommand) {
  try {
    std::optional<Placement> at = data.To<Placement>();
    if (!at) return;
    if (!at->placement) throw std::invalid_argument("it names no placement");
    _uiPlacements[*at->placement].push_back(
        {at->level_id, at->quest_id, at->ftue_name, std::move(popupCommand)});
  } catch (const std::exception& error) {
    LogError(Format("Cannot parse placement data {0}. Exception {1}", data.Text, error.what()));
  }
}

void ExperimentManager::ReachUIPlacementPoint(UIPlacementPoint placementPoint, int levelId,
                                              const std::string& questId,
                                              const std::string& ftueName) {
  for (const UIPlacementData& filed : std::vector(_uiPlacements[placementPoint])) {
    if (filed.LevelId != levelId || filed.QuestId != UnlessEmpty(questId) ||
        filed.FtueName != UnlessEmpty(ftueName)) {
      continue;
    }
    bool isOnMap = GameSceneManager::Exists() &&
                   GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
    CommandQueue::Instance().AddCommand(filed.PopupCommand(), isOnMap);
  }
}
