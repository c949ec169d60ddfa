// Forms of a win's celebration, with made-up data.

#include "Engine/Content/ContentFiles.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelFlow/Win/FloatyBonusPopupController.h"
#include "Scripts/LevelFlow/Win/PostLevelWinPopupControllerV2.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

template <class Family, class Config>
Ref<Family> RunForEver(Config event) {
  event.Id = "made-up win";
  event.EndTimeUtc = PlayerClockManager::CurrentEpoch() + TimeSpan::Days(3).milliseconds;
  Ref<Family> family = PlayerEventManager::Get<Family>();
  family->SetCurrentEvent(std::make_shared<Config>(event));
  return family;
}

void PretendAllPrizes(Visit&, Arguments) {
  SeasonPassEventConfig season;
  season.Theme = "Default";
  season.LevelBadges = {3, 3, 3, 3};
  RunForEver<SeasonPassEventManager>(season);
  auto streaks = RunForEver<InfiniteStreakLeagueEventManager>(InfiniteStreakLeagueEventConfig());
  PlayerEventData& streak = PlayerEventData::GetEventData(streaks->CurrentEvent()->Id, true);
  streak.qualificationRewardClaimed = true;
  streak.partitionId = "made up";  // the back end does not know it
  MetaGameModeUtils::RefreshMetaGameMode();
}

void UsePlaceholderModule(Visit&, Arguments) {
  ContentFiles::Add("placeholder", {{"Templates/PostLevelWinPopupControllerV2.json", R"({
    "extends": "PostLevelModulesPopup",
    "PostLevelWinPopupControllerV2": { "moduleTemplates": ["PostLevelWinModule_Placeholder"] } })"}});
}

const Words winWords(
    "A win",
    {
        {"pretend prizes", "season, cakes, streak league and piggy bank count it",
         PretendAllPrizes},
        {"pretend placeholder", "that module is all of its celebration", UsePlaceholderModule},
        {"open floaty TEXT", "",
         [](Visit& v, Arguments a) { Open<FloatyBonusPopupController>(v)->Init(a[0].text); }},
    });

}  // namespace
