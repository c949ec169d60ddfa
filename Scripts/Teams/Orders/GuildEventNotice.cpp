#include "Scripts/Teams/Orders/GuildEventNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/HudEventPlacementManager.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/OrderSign.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamUpdates.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GuildEventNotice)

namespace {

Ref<TeamEventManager> Manager() { return PlayerEventManager::Get<TeamEventManager>(); }

}  // namespace

void GuildEventNotice::OnActivated() {
  FamilyNotice::OnActivated();
  _sign->Show();
  Events::AddListenerWhileActive(this, &GuildEventNotice::OnEventUpdate);
  Events::AddListenerWhileActive(this, &GuildEventNotice::OnTally);
  Events::AddListenerWhileActive(this, &GuildEventNotice::OnTallyCoins);
  Events::AddListenerWhileActive(this, &GuildEventNotice::OnTallyLives);
  Events::AddListenerWhileActive(this, &GuildEventNotice::OnTallyQuests);
}

Ref<EventFamily> GuildEventNotice::Family() const { return Manager(); }

void GuildEventNotice::OnEventUpdate(const TeamEventDataUpdate&) {
  _sign->Show();
  StopTimer();
  StartTimer();
}

// Time left.

TimeSpan GuildEventNotice::GetTimeRemaining() const {
  return PlayerClockManager::TimeLeftUntil(OrderSign::EndTime());
}

bool GuildEventNotice::IsNoticeValid() const {
  return Manager() && Manager()->CurrentEvent() && !Manager()->CurrentEvent()->IsExpired();
}

Task<> GuildEventNotice::UpdateEventPanel() {
  constexpr double TimeToReadTheEnd = 4;
  co_await FamilyNotice::UpdateEventPanel();
  co_await Seconds(TimeToReadTheEnd);
  Events::Raise(HudEventPlacementManager::GuildNoticeEvent{.Enable = false});
}

// Counting up progress.

bool GuildEventNotice::CanTally() const {
  return Manager() && Manager()->IsEventActive() && Manager()->CurrentEvent()->ActiveTask;
}

void GuildEventNotice::Tally(const std::string& objective, int count) {
  if (count > 0) _tallyingEventCollection->TallyCollection(objective, count);
}

void GuildEventNotice::TallyUndisplayed(const std::string& objective) {
  if (CanTally()) Tally(objective, Manager()->GetUndisplayedProgress(objective));
}

void GuildEventNotice::OnTally(const ::TallyCollection&) {
  for (const std::string& objective : Manager()->GetLevelObjectives()) TallyUndisplayed(objective);
}

void GuildEventNotice::OnTallyCoins(const ::TallyCoins&) {
  TallyUndisplayed(TeamEventManager::OBJECTIVE_HARD_CURRENCY);
}

void GuildEventNotice::OnTallyLives(const ::TallyLives&) {
  TallyUndisplayed(TeamEventManager::OBJECTIVE_LIVES_SENT);
}

void GuildEventNotice::OnTallyQuests(const ::TallyQuests&) {
  if (CanTally()) Tally(TeamEventManager::OBJECTIVE_QUESTS_COMPLETED, 1);
}

void GuildEventNotice::OnButtonPressed() {
  if (!Manager() || !UIManager::Instance()->IsHUDClear()) return;
  if (Manager()->IsPreviewActive() || Manager()->IsEventActive())
    GuildManagerPopupController::Open(GuildTabType::Order);
}
