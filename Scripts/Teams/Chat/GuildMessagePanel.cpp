#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/ZoneName.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildPanel.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Kit/CustomTimer.h"

namespace {

constexpr std::int64_t MinuteMs = 60'000;
constexpr int MinutesOfHour = 60, HoursOfHalfDay = 12, HoursOfDay = 24;

Ref<TeamEventManager> Orders() { return PlayerEventManager::Get<TeamEventManager>(); }

bool IsEventActive() { return Orders() && Orders()->IsEventActive(); }

/// Whether the event is over but its rewards are still to come.
bool IsRewardPending(const std::shared_ptr<const TeamEventConfig>& event) {
  return event && PlayerEventData::IsInitialized(event->Id) && event->IsExpired() &&
         !event->IsDataExpired() && !PlayerEventData::GetEventData(event->Id).rewardClaimed;
}

/// "06:30 PM Central European Standard Time"
std::string LocalTime(std::int64_t utc) {
  std::int64_t minutes = utc / MinuteMs + Clock::ZoneOffset(utc);
  auto hour = static_cast<int>(minutes / MinutesOfHour % HoursOfDay);
  int shownHour = hour % HoursOfHalfDay == 0 ? HoursOfHalfDay : hour % HoursOfHalfDay;
  return Format("{0:00}:{1:00} {2} {3}", shownHour, static_cast<int>(minutes % MinutesOfHour),
                hour < HoursOfHalfDay ? "AM" : "PM", ZoneName());
}

/// Shown instead of the orders while no team event runs for the player, or its record is missing.
/// Says why, and when the next event begins.
class GuildMessagePanel : public GuildPanel {
  FIELDS(GuildPanel, _topMessageText, _bottomMessageText, _countdown)

 public:
  void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) override {
    const TeamManager& teams = TeamManager::Instance();
    auto event = Orders() ? Orders()->CurrentEvent() : nullptr;
    bool isRunning = teams.TeamEventData() && teams.TeamEventData()->IsRunning();
    bool isPending = IsRewardPending(event);
    int levelBefore = Orders() ? Orders()->LevelBeforeOrders() : 0;
    _hasTimer =
        !isPending && !IsEventActive() && levelBefore == 0 && teams.NextEventStartTime() > 0;

    std::string top = Localize(isRunning         ? "Msg_Team_Order_Tab_Locked"
                               : IsEventActive() ? "Msg_Team_Order_Event_Starting"
                                                 : "Msg_Team_Order_Come_Back");
    if (levelBefore > 0) top = Localize("Msg_Team_Order_Locked_Level", levelBefore);
    if (isPending)
      top = Localize("Msg_Team_Order_Rewards",
                     LocalTime(event->EndTimeUtc + teams.TeamRemoteConfig().RewardPendingTimeMs));
    _topMessageText->SetText(top);
    _topMessageText->Object()->SetActive(isRunning || isPending || !_hasTimer);
    _bottomMessageText->Object()->SetActive(!isRunning && _hasTimer);
    _countdown->Object()->SetActive(_hasTimer);
    GuildPanel::Init(popup, tab);
  }

 protected:
  void OnCreated() override {
    GuildPanel::OnCreated();
    auto nextStart = [] { return TeamManager::Instance().NextEventStartTime(); };
    _countdown->Init(
        {.isExpiredCheck =
             [=] { return IsEventActive() || PlayerClockManager::CurrentEpoch() >= nextStart(); },
         .timeRemainingAction = nextStart,
         .expiredTextKey = "Msg_Team_Order_Event_Starting"});
  }
  void OnActivated() override {
    if (_hasTimer) _countdown->StartTimer();
    Events::AddListenerWhileActive(this, &GuildMessagePanel::OnTeamEventDataUpdate);
    // The event runs, but its record is missing.
    if (IsEventActive()) TeamManager::Instance().GetTeamEventData();
  }

 private:
  /// The orders can replace this panel.
  void OnTeamEventDataUpdate(const TeamEventDataUpdate&) { Popup()->SwitchToOrderTab(); }

  Ref<Text> _topMessageText, _bottomMessageText;
  Ref<CustomTimer> _countdown;
  bool _hasTimer = false;
};
REGISTER(GuildMessagePanel)

}  // namespace
