#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/LiveEvents/Framework/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Tools/look/Visit.h"

namespace {

/// What the player has reached in the running season.
PlayerEventData& HisSeason(Visit& visit) {
  visit.Await([] {
    auto seasonPass = PlayerEventManager::Get<SeasonPassEventManager>();
    return seasonPass && seasonPass->CurrentEventData() ? "" : "No season is the player's";
  });
  return PlayerEventData::GetEventData(
      PlayerEventManager::Get<SeasonPassEventManager>()->CurrentEvent()->Id);
}

void ClimbTo(Visit& visit, Arguments words) {
  PlayerEventData& data = HisSeason(visit);
  data.currentLevelIndex = words[0].Whole();
  data.badges = words[1].Whole();
}

/// Without playing them: only what the bus tells of levels.
void WinSome(Visit& visit, Arguments words) {
  HisSeason(visit);
  for (int wins = words[0].Whole(); wins > 0; --wins) {
    for (auto type : {LevelEvent::EventType::Start, LevelEvent::EventType::Success})
      Events::Raise(LevelEvent{.Type = type, .LevelID = 1});
  }
}

const Words seasonWords(
    "The season pass",
    {
        {"season level LEVEL BADGES", "he has come so far: season level 7 2", ClimbTo},
        {"wins COUNT", "as the season pass hears of them", WinSome},
        {"premium pass", "he gets it",
         [](Visit& v, Arguments) {
           HisSeason(v);
           PlayerEventManager::Get<SeasonPassEventManager>()->OnPurchaseSuccess(false);
         }},
        {"season pass", "opened as from the map",
         [](Visit& v, Arguments) {
           SeasonPassMainPopupController::Open();
           v.Say("see SeasonPassMainPopupController");
         }},
    });

}  // namespace
