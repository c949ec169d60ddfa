// The steps of start-up that fetch and load content.

#include "Engine/Data/Register.h"
#include "Scripts/App/StartupAction.h"
#include "Scripts/Data/PlayerPersistenceManager.h"
#include "Scripts/Services/AuthManager.h"

namespace {

class DownloadPlayerData : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Events::AddListener(this, &DownloadPlayerData::OnPlayerDataLoaded);
    Ref<DownloadPlayerData> self = this;
    PlayerPersistenceManager::Instance()->Init(AuthManager::Instance().UserId(),
                                               [self](bool isLoaded) {
                                                 if (self && !isLoaded)
                                                   self->ShowNetworkErrorPopup();
                                               });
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
    Ref<DownloadStartupData> self = this;
    PlayerPersistenceManager::Instance()->LoadGameStartupData([self](bool isLoaded) {
      if (self) isLoaded ? self->Finish(true) : self->ShowNetworkErrorPopup();
    });
  }
};
REGISTER(DownloadStartupData)

}  // namespace
