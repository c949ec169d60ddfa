#include "Scripts/App/Startup/StartupAction.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Scheduler.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"

REGISTER(StartupAction)

namespace {

void StartOver(bool) { GameManager::Instance()->RestartApplication(); }

/// Stops the steps even if the failed one ends, or the next scene would remove the message. Only
/// waits for the interface, which shows it.
Task<> StopSteps(Ref<Graph> steps) {
  co_await Until([] { return GameManager::Instance()->IsUIManagerLoaded(); });
  if (steps) steps->SetEnabled(false);
}

}  // namespace

void StartupAction::OnEnter(const Finisher& finish) {
  _finish = finish;
  _startTime = Clock::SinceStart();
  Events::AddListener(this, &StartupAction::OnTransactionErrorEvent);
  Events::AddListener(this, &StartupAction::OnDiskFullError);
}

void StartupAction::OnExit() {
  Events::RemoveListener(this, &StartupAction::OnTransactionErrorEvent);
  Events::RemoveListener(this, &StartupAction::OnDiskFullError);
}

void StartupAction::Finish(bool reportAnalytics) {
  if (!_finish.IsValid()) return;  // the game has restarted meanwhile
  _finish();
  Events::Raise(StartupProgressEvent());
  GetGraph()->Raise("StateComplete");
  if (reportAnalytics) RecordAnalytics();
}

void StartupAction::RecordAnalytics(std::string_view customType) {
  if (!GameManager::Exists()) return;
  double now = Clock::SinceStart();
  bool isFirstSession = !PlayerKeyValue::HasDataForKey(PlayerKeyValue::Key::LastPlayedTime);
  AnalyticsManager::RecordEvent(
      AnalyticsEventType::startup_flow,
      {{"total_time", now - GameManager::Instance()->LastStartupTime()},
       {"duration", now - _startTime},
       {"type", customType.empty() ? Class::Of(*this).Name() : customType},
       {"is_first_session", isFirstSession}},
      false, true);
}

void StartupAction::ShowNetworkErrorPopup() {
  GameManager::Instance()->OpenNetworkErrorPopup(StartOver);
  Abort();
}

void StartupAction::ShowOnlineRequiredPopup() {
  GameManager::Instance()->OpenOnlineRequiredPopup(StartOver);
  Abort();
}

void StartupAction::Abort() {
  // Stops the steps once the call of this one has ended, but before the graph enters the next one.
  Scheduler::Release([steps = Ref<Graph>(GetGraph())] { StopSteps(steps); });
  Events::Raise(StartupAbortedEvent());
}

void StartupAction::OnTransactionErrorEvent(const TransactionErrorEvent& event) {
  DebugLog::LogError(Format("Transaction error happened at {0}", event.Context));
  ShowNetworkErrorPopup();
}

/// Goes on with what the device has: to start over would fail again, until there is room.
void StartupAction::OnDiskFullError(const DiskFullError&) { DebugLog::LogError("Disk is full!"); }
