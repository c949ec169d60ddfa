// The steps of start-up that belong to the mobile services.

#include "Engine/Data/Register.h"
#include "Scripts/App/StartupAction.h"
#include "Scripts/Services/AuthManager.h"
#include "Scripts/Services/ExperimentManager.h"

namespace {

class InitializeRmoteConfig : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    ExperimentManager::Instance().Init();
    Finish(true);
  }
};
REGISTER(InitializeRmoteConfig)

class Authenticate : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    AuthManager::Instance().SignIn();
    Finish(true);
  }
};
REGISTER(Authenticate)

}  // namespace
