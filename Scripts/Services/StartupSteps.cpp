// The steps of start-up that belong to the mobile services.

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/ClientUpdatePopupController.h"

namespace {

/// Holds start-up until it is known whether the services work on this device.
class InitializeBackend : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    // They may have failed only because the device was updating them.
    if (SDKManager::Exists() && SDKManager::Instance()->BackendStatus() == BackendStatus::Invalid)
      SDKManager::Instance()->InitBackend();
    BackendStatus status = SDKManager::Exists() ? SDKManager::Instance()->BackendStatus()
                                                : BackendStatus::Initializing;
    if (status == BackendStatus::Initializing)
      Events::AddListener(this, &InitializeBackend::OnInitBackendResult);
    else
      OnInitBackendResult({.status = status});
  }
  void OnExit() override {
    StartupAction::OnExit();
    Events::RemoveListener(this, &InitializeBackend::OnInitBackendResult);
  }

 private:
  void OnInitBackendResult(const BackendStatusUpdate& update) {
    Events::RemoveListener(this, &InitializeBackend::OnInitBackendResult);
    if (update.status != BackendStatus::Ready) return ShowNetworkErrorPopup();
    GameManager::Instance()->AssertInternetReachability({}, true);
    Finish(true);
  }
};
REGISTER(InitializeBackend)

/// Brings the remote settings up to date, and holds a client that is too old for them.
class InitializeRmoteConfig : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    _timeout = StartTimeout();
    Events::AddListener(this, &InitializeRmoteConfig::OnExperimentEvent);
    ExperimentManager::Instance().Init();
  }
  void OnExit() override {
    StartupAction::OnExit();
    StopWaiting();
  }

 private:
  static constexpr double Timeout = 10;

  Task<> StartTimeout() {
    co_await RealSeconds(Timeout);
    TryForceUpdate();
  }
  void StopWaiting() {
    _timeout.Stop();
    Events::RemoveListener(this, &InitializeRmoteConfig::OnExperimentEvent);
  }
  void OnExperimentEvent(const ExperimentEvent& event) {
    if (event.Type == ExperimentEvent::EventType::InitComplete)
      ExperimentManager::Instance().RefreshRemoteConfig();
    else
      TryForceUpdate();
  }
  void TryForceUpdate() {
    StopWaiting();
    int build = GameManager::Instance()->ClientBuildNumber();
    if (build >= ExperimentManager::Instance().MinimumClientVersion()) return Finish(true);
    UIManager::Instance()->OpenPopup<ClientUpdatePopupController>(
        [](Ref<ClientUpdatePopupController> popup) {
          const ExperimentManager& remote = ExperimentManager::Instance();
          if (popup) popup->Init(remote.AppStoreLink(), remote.GooglePlayLink(), true);
        });
  }

  Task<> _timeout;
};
REGISTER(InitializeRmoteConfig)

class Authenticate : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Events::AddListener(this, &Authenticate::OnAuthEvent);
    AuthManager::Instance().Init();
  }
  void OnExit() override {
    StartupAction::OnExit();
    Events::RemoveListener(this, &Authenticate::OnAuthEvent);
  }

 private:
  void OnAuthEvent(const AuthEvent& event) {
    using enum AuthEvent::Type;
    if (event.EventType == BackendAuthComplete) Finish(true);
    if (event.EventType == NetworkRequired) ShowOnlineRequiredPopup();
    if (event.EventType == BackendAuthError) ShowNetworkErrorPopup();
  }
};
REGISTER(Authenticate)

}  // namespace
