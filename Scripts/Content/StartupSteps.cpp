// The steps of start-up that fetch and load content.

#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

class DownloadPlayerData : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Events::AddListener(this, &DownloadPlayerData::OnPlayerDataLoaded);
    auto onComplete = [self = Ref(this)](bool isLoaded) {
      if (self && !isLoaded) self->ShowNetworkErrorPopup();
    };
    ThePlayer().Init(AuthManager::Instance().UserId(), onComplete);
  }
  void OnExit() override {
    StartupAction::OnExit();
    Events::RemoveListener(this, &DownloadPlayerData::OnPlayerDataLoaded);
  }

 private:
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent&) { Finish(true); }
};
REGISTER(DownloadPlayerData)

class DownloadStartupData : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    ThePlayer().LoadGameStartupData([self = Ref(this)](bool isLoaded) {
      if (!self) return;
      if (isLoaded)
        self->Finish(true);
      else
        self->ShowNetworkErrorPopup();
    });
  }
};
REGISTER(DownloadStartupData)

}  // namespace
