#include "Scripts/LiveEvents/DailyLogin/DailyLoginManager.h"

#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/LiveEvents/DailyLoginAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/DailyLogin/Calendar30DayPopupController.h"
#include "Scripts/LiveEvents/DailyLogin/CalendarPopupController.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

constexpr const char* DAILY_CALENDAR_SOURCE = "daily_calendar";

constexpr TimeSpan TimeToAskAgain = TimeSpan::Minutes(1);

/// The back end's days begin at midnight UTC.
std::int64_t DateOf(std::int64_t time) { return time / TimeSpan::Days(1).milliseconds; }

/// Also true while a start awaits its reply, which brings the present itself.
bool HasBackendTold() {
  return StartupAnswer::IsAwaited() || GameManager::Instance()->IsRestarting() ||
         DateOf(StartupAnswer::LastAnswer()) == DateOf(PlayerClockManager::CurrentEpoch());
}

/// A status without an id counts as today's, however often it comes.
Value WithId(Value status) {
  if (status["id"].IsNone())
    status["id"] = Format("{0} {1}", DateOf(PlayerClockManager::CurrentEpoch()),
                          status["appliedRewardDays"].ToInt());
  return status;
}

int DaysOf(DailyCalendarType type) { return type == DailyCalendarType::SEVENDAY ? 7 : 30; }

template <class Popup>
Owner<AbstractCommand> OpenCalendar(const char* name, std::function<void()> onClaim) {
  return MakeOpenPopupCommand<Popup>(
      {.name = name,
       .type = CommandQueue::CommandType::SERVER_DRIVEN_ACTION,
       .waitsForPlayer = true},
      [onClaim = std::move(onClaim)](Popup& popup) { popup.Init(onClaim); });
}

}  // namespace

DailyLoginManager& DailyLoginManager::Instance() {
  return GameManager::Instance()->DailyLoginManager();
}

DailyLoginManager::DailyLoginManager() {
  Events::AddListener(this, &DailyLoginManager::OnStartupComplete);
  Events::AddListener(this, &DailyLoginManager::OnAppEvent);
  Events::AddListener(this, &DailyLoginManager::OnRestart);
  Events::AddListener(this, &DailyLoginManager::OnAuthEvent);
  ExperimentManager& remote = ExperimentManager::Instance();
  remote.Subscribe(this, "enabled_calendar_type",
                   [this](const RemoteValue& value) { SetDailyCalendarType(value.Text); });
  remote.Subscribe(this, "dailyLoginOverride",
                   [this](const RemoteValue& value) { SetRewardsOverride(value.Text); });
  TurboStartData::Subscribe("DailyLogin", this,
                            [this](const Value& reply) { OnDailyCalendarRewardReceived(reply); });
}

void DailyLoginManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) ResetDailyCalendarData();
}

// The makers' settings.

void DailyLoginManager::SetDailyCalendarType(const std::string& text) {
  auto type = ParseEnum<DailyCalendarType>(text);
  if (!type || ToText(*type) != text)
    return DebugLog::LogError("Cannot set daily calendar to type " + text);
  _wantedType = *type;
  PlayerTransactionManager::SetCalendarType(text);
}

DailyCalendarType DailyLoginManager::CurrentCalendaryType() const {
  using enum DailyCalendarType;
  if (!_status) return _wantedType;
  return std::ssize(_status->DailyRewards) > DaysOf(SEVENDAY) ? THIRTYDAY : SEVENDAY;
}

void DailyLoginManager::SetRewardsOverride(const std::string& json) {
  _dailyRewardsOverride =
      RemoteValue{.Text = json}.To<RewardsOverride>().value_or(RewardsOverride());
  TryApplyRewardsOverrides();
}

/// The overrides are for the calendar that is set, not for one that the player still finishes.
void DailyLoginManager::TryApplyRewardsOverrides() {
  if (!_status || CurrentCalendaryType() != _wantedType) return;
  for (auto& [day, rewards] : _status->DailyRewards) {
    if (auto changed = _dailyRewardsOverride.find(std::to_string(day));
        changed != _dailyRewardsOverride.end())
      rewards = changed->second;
  }
}

// A new day.

void DailyLoginManager::OnDailyCalendarRewardReceived(const Value& status) {
  if (status.IsNone()) return;
  const Value reply = WithId(status);
  const Value earlier = _present.Kept();
  if (!earlier.IsNone() && earlier["id"] != reply["id"]) {
    Take(earlier);
    OnClaim();
  }
  // Over a slow connection, the same day may come twice.
  const bool isOffered = _isOwed && earlier["id"] == reply["id"];
  Take(reply);
  if (!_isOwed || isOffered) return;
  if (!_present.Keep(reply)) return Take({});  // already paid
  Offer();
}

void DailyLoginManager::Offer() {
  if (EconomyManager::Instance().IsLoaded()) return ClaimDailyLoginReward();
  Events::AddListener(this, &DailyLoginManager::OnEconomyLoaded);
}

void DailyLoginManager::Take(const Value& status) {
  _status = DailyCalendarStatus::ParseStatusReturn(status);
  TryApplyRewardsOverrides();
  _isOwed = HasRewards();
}

/// Gets today's present for a player who plays past midnight or could not reach the back end at the
/// start, once they are free on the map.
Task<> DailyLoginManager::AskOnNewDays() {
  for (std::int64_t askedAt = 0;; askedAt = PlayerClockManager::CurrentEpoch()) {
    co_await Until([=, this] {
      std::int64_t now = PlayerClockManager::CurrentEpoch();
      return !HasBackendTold() && TimeSpan{now - LastDone(askedAt, now)} > TimeToAskAgain &&
             !_isOwed && !GameManager::IsGameOffline() && OpenPopupCommand::IsMapFree();
    });
    // Uses nothing else of the reply: open screens may hold on to bundles and events.
    PlayerTransactionManager::TurboStart({}, {}, {}, [self = Ref(this)](const auto& result) {
      const Value* status = result.DataObject.Find("dailyLogin");
      // A restart would pay the present without its popup, and asks again.
      if (self && status && !GameManager::Instance()->IsRestarting())
        self->OnDailyCalendarRewardReceived(*status);
    });
  }
}

/// The game may have ended before the player could claim.
void DailyLoginManager::OnStartupComplete(const StartupCompleteEvent&) {
  if (!_asking.IsRunning()) _asking = AskOnNewDays();
  if (_status) return;
  Take(_present.Kept());
  if (_isOwed) Offer();
}

/// The popup has no room for days beyond the calendar's.
bool DailyLoginManager::HasRewards() const {
  return _status && _status->ReceivedRewards() &&
         _status->AppliedRewardDays <= DaysOf(CurrentCalendaryType());
}

void DailyLoginManager::OnEconomyLoaded(const EconomyDataLoadedEvent&) {
  Events::RemoveListener(this, &DailyLoginManager::OnEconomyLoaded);
  if (HasRewards())
    ClaimDailyLoginReward();
  else
    DebugLog::LogError("Economy data loaded, missing daily login rewards");
}

void DailyLoginManager::ClaimDailyLoginReward() {
  auto onClaim = [self = Ref<DailyLoginManager>(this)] {
    if (self) self->OnClaim();
  };
  CommandQueue::Instance().AddCommand(
      CurrentCalendaryType() == DailyCalendarType::SEVENDAY
          ? OpenCalendar<CalendarPopupController>("OpenSevenDayCalendarCommand", onClaim)
          : OpenCalendar<Calendar30DayPopupController>("OpenThirtyDayCalendarCommand", onClaim),
      MapController::Exists() && MapController::Instance()->MapIsReady(),
      CommandQueue::ExclusivityType::KeepExistingOnly);
}

void DailyLoginManager::OnClaim() {
  if (!HasRewards() || !PlayerPersistenceManager::IsPlayerLoaded()) return;
  if (!std::exchange(_isOwed, false)) return;
  int day = _status->AppliedRewardDays;
  const RewardMap& rewards = _status->DailyRewards.at(day);
  _present.Pay([&] { ThePlayer().ApplyRewardFromMap(rewards); });
  PlayerKeyValue::SetStringValue(PlayerKeyValue::Key::LastReceivedCalendarRewardTime,
                                 std::to_string(PlayerClockManager::CurrentEpoch()));
  PlayerKeyValue::Save();
  std::string type = ToText(CurrentCalendaryType());
  AnalyticsManager::RecordPurchaseBundle(Format("{0}_{1}", type, day), DAILY_CALENDAR_SOURCE, {},
                                         rewards);
  AnalyticsManager::RecordDailyCalendarEvent("login_reward_received", type, day);
}

// The popup may still wait for the map when the game ends.

void DailyLoginManager::OnAppEvent(const AppEvent& event) {
  using enum AppEvent::Type;
  if (event.EventType == Close || event.EventType == Terminated) OnClaim();
}

void DailyLoginManager::OnRestart(const ApplicationRestartEvent&) {
  OnClaim();
  ResetDailyCalendarData();
}
