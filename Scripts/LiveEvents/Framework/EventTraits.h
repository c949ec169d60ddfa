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

/// A notice on the map. Its template has the name of its class.
struct EventNotice {
  std::string noticeClass;
  NoticesController::EventType kind;
};

/// The device's notifications of a family's next event, for when the player is away.
struct EventNotifications {
  struct Announcement {
    std::vector<NotificationEvent::EventType> moments;  ///< the notification comes at the first
    LocalNotifType kind;
    const char* text;
  };
  FeatureGates::FeatureType feature{};  ///< their own switch, besides the family's
  std::vector<Announcement> announcements;
  int variants = NotificationEvent::NoVariants;  ///< the number of wordings; one is drawn
  bool hasSecondWording = false;                 ///< events of look 1 have their own texts
  bool skipsRunningEvent = false;
};

/// Facts about a family of live events, for other rooms. Rules are in the family's manager. For
/// .cpp files only.
struct EventFamilyTraits {
  const char* configKey;  ///< the name of its configurations in the back end's list
  FeatureGates::FeatureType feature;
  /// Where events are announced: on the map, in the events hub or in both.
  NoticePlacement placement = NoticePlacement::EventManager;
  std::optional<EventManagerEvent> hubKind = {};  ///< a family without one is not announced
  std::vector<EventNotice> notices = {};          ///< one for each look of its events
  bool hidesUnknownLooks = false;                 ///< for an unknown look: no notice instead of all

  MetaGameMode mode{};  ///< the flag that is set while one of its events is active
  EventNotifications notifications = {};
  /// The key of its scenes in GameManagerScene.json.
  std::optional<LiveOpsEventType> sceneKind = {};
  /// Breaks ties between queued commands of live events.
  CommandQueue::EventSequenceType sequence = CommandQueue::EventSequenceType::Undefined;
  /// How `GetItemsLost` is shown to a player who gives up a level.
  std::optional<PreFailManager::ObjectiveType> stake = {};

  // `EventTraitsOf` adds the rest.
  std::string configName = {};  ///< the class of its configurations
  std::shared_ptr<BaseEventConfig> (*newConfig)() = nullptr;
  void (*fillConfig)(BaseEventConfig&, const Value& members) = nullptr;
  void (*raiseOwnUpdate)(const EventFamilyUpdate&) = nullptr;
};

/// Completes the description with the family's class of configurations, and with its own update
/// event if it has one.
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
