#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

namespace {

/// The start-up step that loads the tutorials' definitions.
class DownloadFtueData : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Events::AddListener(this, &DownloadFtueData::OnLoaded);
    FTUEManager::Instance()->Init();
  }
  void OnExit() override {
    StartupAction::OnExit();
    Events::RemoveListener(this, &DownloadFtueData::OnLoaded);
  }

 private:
  void OnLoaded(const FTUEDataLoadedEvent&) { Finish(true); }
};
REGISTER(DownloadFtueData)

}  // namespace
