#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"

namespace {

/// The step of start-up after which the player's region is known.
class DownloadRegionData : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Events::AddListener(this, &DownloadRegionData::OnLoaded);
    RegionDataManager::Instance().LoadLatestData(UseLocalData());
  }
  void OnExit() override {
    StartupAction::OnExit();
    Events::RemoveListener(this, &DownloadRegionData::OnLoaded);
  }

 private:
  void OnLoaded(const RegionDataLoadedEvent&) { Finish(true); }
};
REGISTER(DownloadRegionData)

}  // namespace
