#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Content/Versions/GameDataManager.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"

namespace {

/// The step of start-up that brings the configuration files up to date.
class InitializeGameDataManager : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    auto onComplete = [self = Ref(this)] {
      if (!self) return;
      NotificationHelpers::RefreshPushTokensOnStartup();
      self->Finish(true);
    };
    GameDataManager::Instance().Initialize(onComplete, UseLocalData());
  }
};
REGISTER(InitializeGameDataManager)

}  // namespace
