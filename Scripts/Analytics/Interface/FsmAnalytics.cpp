#include "Scripts/Analytics/Interface/FsmAnalytics.h"

#include "Engine/Data/Register.h"
#include "Scripts/Analytics/AnalyticsManager.h"

REGISTER(FsmAnalytics)

void FsmAnalytics::OnCreated() {
  if (!_fsmComponent) _fsmComponent = Get<Graph>();
  if (_fsmComponent)
    _fsmComponent->StateChanged().Add(
        Bind([this](std::string_view state) { OnStateChanged(state); }));
}

/// Records the last state of a finished sequence, because no other state follows it.
void FsmAnalytics::OnDestroyed() {
  if (_fsmComponent && _fsmComponent->HasFinished()) RecordPreviousState();
}

void FsmAnalytics::OnStateChanged(std::string_view state) const {
  if (state == _fsmComponent->StartState())
    AnalyticsManager::RecordEvent(AnalyticsManager::scripted_fsm, Describe());
  RecordPreviousState();
}

void FsmAnalytics::RecordPreviousState() const {
  const Graph::Stay& stay = _fsmComponent->PreviousState();
  if (stay.state.empty()) return;
  EventParams parameters = Describe();
  parameters.Set({{"state_name", stay.state},
                  {"is_sequence", false},  // graphs have no states that hold others
                  {"start_time_sec", stay.start},
                  {"duration", stay.duration},
                  {"end_time", stay.start + stay.duration}});
  AnalyticsManager::RecordEvent(AnalyticsManager::scripted_fsm, std::move(parameters));
}

EventParams FsmAnalytics::Describe() const {
  return {{"fsm_owner", _fsmComponent->Object()->Name()}, {"fsm_name", _fsmComponent->FileKey()}};
}
