#include "Scripts/Services/Notifications/LiveEventNotification.h"

#include <algorithm>
#include <map>
#include <vector>

#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

namespace NotificationEvents {
namespace {

/// What a family says at which moments.
struct Announcement {
  std::vector<NotificationEvent::EventType> moments;  ///< none: at any
  LocalNotifType kind;
  const char* key;
};

struct AnnouncedFamily {
  const EventFamily* (*manager)();
  FeatureGates::FeatureType feature, notifications;
  std::vector<Announcement> announcements;
  int variants = NotificationEvent::NoVariants;
  bool hasSecondWording = false;  ///< for events of variant 1
  bool skipsRunningEvent = false;

  const Announcement* At(NotificationEvent::EventType moment) const {
    for (const Announcement& each : announcements) {
      if (each.moments.empty() || std::ranges::count(each.moments, moment) > 0) return &each;
    }
    return nullptr;
  }
};

template <class Manager>
const EventFamily* ManagerOf() {
  return PlayerEventManager::Get<Manager>().OrNull();
}

const AnnouncedFamily& FamilyOf(LiveEventKind kind) {
  using enum FeatureGates::FeatureType;
  using enum LocalNotifType;
  using enum NotificationEvent::EventType;
  using Kind = LiveEventKind;
  // clang-format off
  static const std::map<LiveEventKind, AnnouncedFamily> families = {
      {Kind::LadderEvent,
       {ManagerOf<LadderEventManager>, LADDER_EVENT, LADDER_NOTIFICATIONS,
        {{{StartingNow}, LadderEventStart, "LN_Ladder_Start"},
         {{EndingOneDay}, LadderEventEnding, "LN_Ladder_Ending"}}}},
      {Kind::TenLayerLadderEvent,
       {ManagerOf<TenLayerLadderEventManager>, TEN_LAYER_LADDER_EVENT,
        TEN_LAYER_LADDER_NOTIFICATIONS,
        {{{StartingNow}, TenLayerLadderEventStart, "LN_Ten_Layer_Ladder_Start"},
         {{EndingOneDay}, TenLayerLadderEventEnding, "LN_Ten_Layer_Ladder_Ending"}}}},
      {Kind::ProgressEvent,
       {ManagerOf<ProgressEventManager>, PROGRESS_EVENT, PROGRESS_NOTIFICATIONS,
        {{{StartingNow}, ProgressEventStart, "LN_Progress_Start"},
         {{EndingOneDay, Ending12Hours}, ProgressEventEnding, "LN_Progress_Ending"}},
        NotificationEvent::NoVariants, /*hasSecondWording=*/true}},
      {Kind::HotStreakEvent,
       {ManagerOf<HotStreakEventManager>, HOT_STREAK_EVENT, HOT_STREAK_NOTIFICATIONS,
        {{{StartingNow}, HotStreakEventStart, "LN_Win_X_In_A_Row_Start"},
         {{EndingOneDay, Ending12Hours}, HotStreakEventEnding, "LN_Win_X_In_A_Row_Ending"}},
        NotificationEvent::NoVariants, /*hasSecondWording=*/true}},
      {Kind::SeasonPassEvent,
       {ManagerOf<SeasonPassEventManager>, BAKING_PASS_EVENT, BAKING_PASS_NOTIFICATIONS,
        {{{StartingNow}, SeasonPassEventStart, "LN_BakingPass_Start"},
         {{EndingOneDay, Ending12Hours}, SeasonPassEventEnding1D, "LN_BakingPass_Ending"},
         {{EndingSevenDays}, SeasonPassEventEnding7D, "LN_BakingPass_Ending_7D"}}}},
      {Kind::UnlimitedEvent,
       {ManagerOf<UnlimitedEventManager>, UNLIMITED_EVENT, UNLIMITED_NOTIFICATIONS,
        {{{}, UnlimitedEventStart, "LN_Unlimited_Lives_Start"}},
        NotificationEvent::NoVariants, /*hasSecondWording=*/false, /*skipsRunningEvent=*/true}},
      {Kind::LeagueEvent,
       {ManagerOf<LeagueEventManager>, LEAGUE_EVENT, LEAGUE_NOTIFICATIONS,
        {{{}, LeagueEventEnding, "LN_League_Ending"}}}},
      {Kind::SinglePlayerLeagueNotificationEvent,
       {ManagerOf<SinglePlayerLeagueEventManager>, SINGLE_PLAYER_LEAGUE_EVENT,
        SINGLE_PLAYER_LEAGUE_NOTIFICATIONS,
        {{{StartingNow}, SinglePlayerLeagueEventStart, "LN_1P_League_Start_0"},
         {{EndingOneDay}, SinglePlayerLeagueEventEnding, "LN_1P_League_Ending_0"}},
        /*variants=*/1}},
      {Kind::FirstTryTreasuresEvent,
       {ManagerOf<FirstTryTreasuresEventManager>, FIRST_TRY_TREASURES_EVENT,
        FIRST_TRY_TREASURES_NOTIFICATIONS,
        {{{StartingNow}, FirstTryTreasuresEventStart, "LN_FirstTryTreasures_Start_0"},
         {{EndingOneDay, Ending12Hours}, FirstTryTreasuresEventEnding,
          "LN_FirstTryTreasures_Ending_0"}},
        /*variants=*/2}},
      {Kind::InfiniteStreakLeagueNotificationEvent,
       {ManagerOf<InfiniteStreakLeagueEventManager>, INFINITE_STREAK_LEAGUE_EVENT,
        INFINITE_STREAK_LEAGUE_NOTIFICATIONS,
        {{{StartingNow}, InfiniteStreakLeagueEventStart, "LN_IS_League_Start_0"},
         {{EndingOneDay}, InfiniteStreakLeagueEventEnding, "LN_IS_League_Ending_0"}},
        /*variants=*/1}},
  };
  // clang-format on
  return families.at(kind);
}

}  // namespace

LiveEventNotification::LiveEventNotification(LiveEventKind kind, EventType type) : _kind(kind) {
  const AnnouncedFamily& family = FamilyOf(kind);
  const Announcement* announcement = family.At(type);
  const EventFamily* manager = family.manager();
  if (!announcement || !manager) return;
  EventConfig event =
      family.skipsRunningEvent ? manager->GetEventAfterCurrent() : manager->BaseNextEvent();
  if (!event || !manager->IsPlayerEligible(event)) return;
  std::string key = announcement->key;
  if (family.hasSecondWording && event->EventVariant == 1) key += "_02";
  InitEvent(event->StartTimeUtc, event->EndTimeUtc, type, announcement->kind, key, family.variants);
}

LocalNotifType LiveEventNotification::GetLocalNotifType(EventType type) const {
  const Announcement* announcement = FamilyOf(_kind).At(type);
  return announcement ? announcement->kind : LocalNotifType::Invalid;
}

NotificationEvent::Verdict LiveEventNotification::CanSchedule() const {
  if (Verdict verdict = NotificationEvent::CanSchedule(); verdict != Verdict::CanSchedule)
    return verdict;
  if (!IsSetupComplete()) return Verdict::Fail_Incomplete_Setup;
  const AnnouncedFamily& family = FamilyOf(_kind);
  if (!IsFeatureOn(family.feature) || !IsFeatureOn(family.notifications))
    return Verdict::Fail_Feature_Disabled;
  return NotificationEventHelpers::CanScheduleBaseEvent(*family.manager(), EvtType);
}

NotificationSchedulabilityState NotificationEventHelpers::CanScheduleBaseEvent(
    const EventFamily& man, NotificationEvent::EventType type) {
  using enum NotificationSchedulabilityState;
  if (type == NotificationEvent::EventType::StartingNow &&
      (man.HasPlayerCompletedEvent() || man.IsEventActive()))
    return Fail_Schedule_Start_Notif_Event_Active_Or_Completed;
  return man.IsPlayerEligible(man.BaseNextEvent()) ? CanSchedule : Fail_Player_Inelegible;
}

}  // namespace NotificationEvents
