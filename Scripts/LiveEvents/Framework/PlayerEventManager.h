#pragma once

#include <functional>
#include <limits>
#include <map>
#include <optional>
#include <string>
#include <typeindex>
#include <utility>
#include <vector>

#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Framework/LiveOpsEventSequence.h"

struct EconomyDataLoadedEvent;

/// All families have read the back end's list of events.
struct EventConfigsLoadedEvent : GameEvent {};

/// A family's places in orders that differ from the one in which families are added. Those without
/// a place come last.
struct FamilyPlaces {
  static constexpr int Behind = std::numeric_limits<int>::max();
  int notice = Behind;
  int notification = Behind;
  int context = Behind;  ///< in the analytics
  int panel = Behind;    ///< before a level
};

/// Owns the managers of all families of live events. Hands them their configurations, forgets the
/// player's data of events that are long over, and queues the scenes with which events begin and
/// end.
class PlayerEventManager : public SceneSingleton<PlayerEventManager> {
  FIELDS(SceneSingleton<PlayerEventManager>, _sequences)

 public:
  /// None before this manager exists.
  template <class T>
  static Ref<T> Get() {
    for (const Member& member : s_members) {
      if (member.type == typeid(T)) return static_cast<T*>(member.manager.Get());
    }
    return nullptr;
  }
  /// All families by `order`, or as they were added.
  static std::vector<Ref<EventFamily>> All(int FamilyPlaces::* order = nullptr);
  /// Makes the manager of a family. Tests and tools can add families at any time.
  template <class T>
  static Ref<T> Add(const FamilyPlaces& places = {}) {
    Owner<T> manager = Make<T>();
    Ref<T> made = manager.Get();
    s_members.push_back({typeid(T), std::move(manager), places});
    return made;
  }

  int LeagueTier = 0;

  /// Hands the configurations to all families, once the catalogue has been loaded.
  void OnEventConfigFetched(const Value& fetchedData);
  /// Adds changes to a family's configurations, as JSON, for the cached list and the next new one.
  /// An empty text removes them.
  void SetEventOverrides(const std::string& eventKey, const std::string& overrides);

  /// Queues a family's scene of this kind, then `followingCommands`. None, and logged, if there is
  /// no such scene.
  Ref<AbstractCommand> InitEventSequence(
      LiveOpsEventType eventType, LiveOpsEventSequenceType sequenceType,
      CommandQueue::CommandType overridingType = CommandQueue::CommandType::LIVE_OPS_EVENT_START,
      std::function<void()> onComplete = {},
      std::vector<Owner<AbstractCommand>> followingCommands = {});
  /// False if there is no such sequence.
  static bool SpawnEventSequence(const Asset<Template>& sequence);

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnEconomyLoaded(const EconomyDataLoadedEvent&);
  void OnRestart(const ApplicationRestartEvent&);

  void ParseEventConfigs(const Value& data);
  void RefreshPlayerEventData(const Value& data);
  Asset<Template> FindSequence(LiveOpsEventType eventType,
                               LiveOpsEventSequenceType sequenceType) const;

  struct Member {
    std::type_index type;
    Owner<EventFamily> manager;
    FamilyPlaces places;
  };
  static inline std::vector<Member> s_members;

  std::map<LiveOpsEventType, std::vector<LiveOpsEventSequence>> _sequences;
  std::optional<Value> _eventConfigs;                       // waits for the catalogue
  bool _isOutdated = false;                                 // the latest list is the last session's
  std::map<std::string, std::vector<ValueMap>> _overrides;  // by the family's key in lower case
};
