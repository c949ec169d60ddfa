#include "Scripts/Quests/Tutorials/FtueCommand.h"

#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

/// Starts no time limit, because a tutorial lasts as long as the player likes.
void FtueCommand::Execute() {
  Events::AddListener(this, &FtueCommand::OnTutorialComplete);
  TriggerFTUE();
}

void FtueCommand::Trigger(const FTUETriggerData& moment) {
  if (FTUEManager::Exists()) _tutorial = FTUEManager::Instance()->FindFtue(moment);
  // Later failures concern other tutorials.
  Events::AddListener(this, &FtueCommand::OnTriggerFailed);
  Events::Raise(FTUETriggerEvent(moment));
  Events::RemoveListener(this, &FtueCommand::OnTriggerFailed);
}

void FtueCommand::OnTriggerFailed(const FTUETriggerFailedEvent&) { Complete(); }

void FtueCommand::OnTutorialComplete(const FtueCommandCompleteEvent& event) {
  if (event.FTUEName != _tutorial) return;
  SetExecutedCommandValue(1);
  Complete();
}

void FtueCommand::Complete() {
  Events::RemoveListener(this, &FtueCommand::OnTutorialComplete);
  TimedCommand::Complete();
}

void MapLoadFtueCommand::TriggerFTUE() {
  int level = ThePlayer().NextIncompleteLevelId();
  Trigger({FTUETrigger::Map_Load, level});
}

bool OutOfLivesFtueCommand::IsExpired() const {
  return FtueCommand::IsExpired() || ThePlayer().HasLives();
}

void OutOfLivesFtueCommand::TriggerFTUE() { Trigger({FTUETrigger::First_Time_No_Lives}); }

void ZoneLoadFtueCommand::TriggerFTUE() {
  if (!RegionSectorManager::Instance()->Loaded())
    return Events::AddListener(this, &ZoneLoadFtueCommand::OnSectorsLoaded);
  Trigger({FTUETrigger::Zone_Load, -1, _regionId, _inProgressQuests});
}

void ZoneLoadFtueCommand::OnSectorsLoaded(const RegionSectorsLoadedEvent&) {
  Events::RemoveListener(this, &ZoneLoadFtueCommand::OnSectorsLoaded);
  TriggerFTUE();
}

void ZoneLoadFtueCommand::Complete() {
  Events::RemoveListener(this, &ZoneLoadFtueCommand::OnSectorsLoaded);
  FtueCommand::Complete();
}

bool LevelSuccessFtueCommand::CanExecute() const { return OpenPopupCommand::IsMapFree(); }

void LevelSuccessFtueCommand::TriggerFTUE() { Trigger({FTUETrigger::Level_Success, _levelId}); }

bool HamsterFashionShopFtueCommand::CanExecute() const { return OpenPopupCommand::IsMapFree(); }

void HamsterFashionShopFtueCommand::TriggerFTUE() { Trigger({FTUETrigger::HFS_Intro}); }
