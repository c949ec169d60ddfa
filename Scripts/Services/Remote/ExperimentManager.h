#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Services/Remote/RemoteSettings.h"

class AbstractCommand;
struct RemoteKey;
struct RemoteValue;

/// The defaults are in force, or a refresh has ended.
struct ExperimentEvent : GameEvent {
  INNER_ENUM(EventType, InitComplete, DataFetchSuccess, DataFetchFail, DataFetchCancelled)
  EventType Type = EventType::InitComplete;
};

/// Moments to which remote configuration can attach popups.
ENUM(UIPlacementPoint, GameStart, LevelComplete, QuestComplete, FtueComplete)

/// Remote configuration: settings that the game's makers change without a new version. All keys are
/// read when the defaults are in force and again after each refresh. Plain settings are read from
/// here; a manager with a configuration of its own subscribes to its key:
///   ExperimentManager::Instance().Subscribe(this, "smartPreFail", [this](const RemoteValue& v) {
///     if (auto config = v.To<Config>()) UpdateConfig(*config);
///   });
class ExperimentManager : public SingletonObject<ExperimentManager>, public RemoteSettings {
 public:
  using Listener = std::function<void(const RemoteValue&)>;
  using MakeCommand = std::function<Owner<AbstractCommand>()>;

  ExperimentManager();
  ~ExperimentManager() override;

  /// Puts the defaults in force, once; `InitComplete` follows unless that fails.
  void Init();
  /// Fetches what the makers have set; one of the other three events follows.
  void RefreshRemoteConfig();

  /// The listener gets the current value at once, and each later one, as long as its owner exists;
  /// for ever if there is none.
  void Subscribe(Counted* owner, std::string_view key, Listener listener);
  /// Subscribes to all keys with a prefix, such as "economy_override_". Leaves out empty values.
  /// `clear` is called before fetched values replace earlier ones.
  void SubscribeToFamily(Counted* owner, std::string_view prefix, Listener listener,
                         std::function<void()> clear = {});

  /// Files a popup under the moment that `data` names, until the keys are read again.
  void AddCommonPlacementData(const RemoteValue& data, MakeCommand popupCommand);
  /// Queues the popups of this moment. An empty text stands for no quest and no tutorial.
  void ReachUIPlacementPoint(UIPlacementPoint placementPoint, int levelId = 0,
                             const std::string& questId = "", const std::string& ftueName = "");

 private:
  struct UIPlacementData {
    int LevelId = 0;
    std::optional<std::string> QuestId, FtueName;
    MakeCommand PopupCommand;
  };
  struct Subscription;

  friend class RemoteValuesCheck;

  void OnEnsureInitialized();
  void LoadDefaultValues();
  void OnFetchSuccess();
  void OnDataFetchFail();
  void EndWithoutNewValues(ExperimentEvent::EventType reason);

  void ParseRemoteConfigData(bool isDefault);
  void Parse(const RemoteKey& key, const std::map<std::string, std::string>& values,
             bool isDefault);
  void ApplyAgain(const RemoteKey& key);
  void TellSubscribers(const RemoteKey& key, bool isDefault);
  void Tell(const Subscription& subscription);

  bool _isInitialized = false;
  std::map<UIPlacementPoint, std::vector<UIPlacementData>> _uiPlacements;
  std::vector<Subscription> _subscriptions;
  std::map<const RemoteKey*, std::vector<RemoteValue>> _valuesInForce;
};
