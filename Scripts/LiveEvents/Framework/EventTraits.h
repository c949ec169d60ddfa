#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/LiveOpsEventType.h"
#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/Services/Notifications/NotificationEvent.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/UI/Notices/EventManagerEvent.h"
#include "Scripts/UI/Notices/NoticePlacement.h"
#include "Scripts/UI/Notices/NoticesController.h"

/// A notice on the map. Its template bears the name of its class.
struct EventNotice {
  std::string noticeClass;
  NoticesController::EventType kind;
};

/// What the device tells of a family's next event while the player is away.
struct EventNotifications {
  struct Announcement {
    std::vector<NotificationEvent::EventType> moments;  ///< the first is the one at which it comes
    LocalNotifType kind;
    const char* text;
  };
  FeatureGates::FeatureType feature{};  ///< their switch, beside that of the family
  std::vector<Announcement> announcements;
  int variants = NotificationEvent::NoVariants;  ///< of each text, one of which is drawn
  bool hasSecondWording = false;                 ///< for events of the second look
  bool skipsRunningEvent = false;
};

/// Describes a family of live events: all that other rooms have to know of it. What is a rule
/// rather than a fact, the family's manager overrides. For .cpp files.
struct EventFamilyTraits {
  const char* configKey;  ///< under which the back end sends its configurations
  FeatureGates::FeatureType feature;
  /// Of its announcements, on the map, in the events hub or in both.
  NoticePlacement placement = NoticePlacement::EventManager;
  std::optional<EventManagerEvent> hubKind = {};  ///< a family without one is not announced
  std::vector<EventNotice> notices = {};          ///< one for each look of its events
  bool hidesUnknownLooks = false;                 ///< where others show all their notices

  MetaGameMode mode{};  ///< the flag that is set while one of its events is active
  EventNotifications notifications = {};
  /// Under which its scenes are listed in GameManagerScene.json.
  std::optional<LiveOpsEventType> sceneKind = {};
  /// Breaks ties between what families have queued.
  CommandQueue::EventSequenceType sequence = CommandQueue::EventSequenceType::Undefined;
  /// As what its `GetItemsLost` is shown to a player who gives up.
  std::optional<PreFailManager::ObjectiveType> stake = {};

  // `EventTraitsOf` adds the rest.
  std::string configName = {};  ///< the class of a configuration
  std::shared_ptr<BaseEventConfig> (*newConfig)() = nullptr;
  void (*fillConfig)(BaseEventConfig&, const Value& members) = nullptr;
  void (*raiseOwnUpdate)(const EventFamilyUpdate&) = nullptr;
};

/// Completes the description by the family's class of configuration, and by an update event if it
/// has one of its own.
template <class Config, class Update = EventFamilyUpdate>
EventFamilyTraits EventTraitsOf(EventFamilyTraits traits) {
  traits.configName = ReadableName(typeid(Config).name());
  traits.newConfig = []() -> std::shared_ptr<BaseEventConfig> {
    return std::make_shared<Config>();
  };
  traits.fillConfig = [](BaseEventConfig& config, const Value& members) {
    DataConverter::FromDictionary(static_cast<Config&>(config), members);
  };
  if constexpr (!std::is_same_v<Update, EventFamilyUpdate>) {
    traits.raiseOwnUpdate = [](const EventFamilyUpdate& told) {
      Update update;
      if constexpr (std::is_base_of_v<EventFamilyUpdate, Update>)
        static_cast<EventFamilyUpdate&>(update) = told;
      Events::Raise(update);
    };
  }
  return traits;
}
