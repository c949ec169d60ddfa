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

/// All families have taken what the back end has sent.
struct EventConfigsLoadedEvent : GameEvent {};

/// The places that the older families have always had in other orders than that of the intake. All
/// others follow behind them.
struct FamilyPlaces {
  static constexpr int Behind = std::numeric_limits<int>::max();
  int notice = Behind;
  int notification = Behind;
  int context = Behind;  ///< its entry in the analytics
  int panel = Behind;    ///< above a level
};

/// The hub of the live events: owns one manager for each family, hands them their configurations,
/// forgets what the player has reached in events that are long over, and queues the scenes with
/// which events begin and end.
class PlayerEventManager : public SceneSingleton<PlayerEventManager> {
  FIELDS(SceneSingleton<PlayerEventManager>, _sequences)

 public:
  /// None before the hub exists.
  template <class T>
  static Ref<T> Get() {
    for (const Member& member : s_members) {
      if (member.type == typeid(T)) return static_cast<T*>(member.manager.Get());
    }
    return nullptr;
  }
  /// All of them; without an order, in that of the intake.
  static std::vector<Ref<EventFamily>> All(int FamilyPlaces::* order = nullptr);
  /// Makes a family. The game's own come with the hub, those of tests and tools at any time.
  template <class T>
  static Ref<T> Add(const FamilyPlaces& places = {}) {
    Owner<T> manager = Make<T>();
    Ref<T> made = manager.Get();
    s_members.push_back({typeid(T), std::move(manager), places});
    return made;
  }

  /// The player's tier in the leagues.
  int LeagueTier = 0;

  /// Takes the configurations of all families, or keeps them until the catalogue is there.
  void OnEventConfigFetched(const Value& fetchedData);
  /// Changes to single configurations of a family, as JSON; they serve the next intake only.
  void SetEventOverrides(const std::string& eventKey, const std::string& overrides);

  /// Queues a family's scene of this kind; none, and logged, when there is none.
  /// `followingCommands` run after it.
  Ref<AbstractCommand> InitEventSequence(
      LiveOpsEventType eventType, LiveOpsEventSequenceType sequenceType,
      CommandQueue::CommandType overridingType = CommandQueue::CommandType::LIVE_OPS_EVENT_START,
      std::function<void()> onComplete = {},
      std::vector<Owner<AbstractCommand>> followingCommands = {});
  /// False when there is no such sequence.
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
  std::optional<Value> _eventConfigs;  // held back until the catalogue is there
  bool _isOutdated = false;            // the latest ones come from the device's cache
  std::map<std::string, std::vector<ValueMap>> _overrides;  // by the family's key in lower case
};
