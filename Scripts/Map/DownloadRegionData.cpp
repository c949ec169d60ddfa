#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Map/RegionDataManager.h"

namespace {

/// The step of start-up after which the player's region is known.
class DownloadRegionData : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    GameManager::Instance()->RegionDataManager().LoadLatestData();
    Finish(false);
  }
};
REGISTER(DownloadRegionData)

}  // namespace
