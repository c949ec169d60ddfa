#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/Popups/PremiumPassOffers.h"
#include "Scripts/SeasonPass/Popups/SeasonPassInfoPopups.h"
#include "Scripts/SeasonPass/Popups/SeasonPassProgressInfoPopupController.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

/// What the player has reached in the running season.
PlayerEventData& JoinedSeason(Visit& visit) {
  visit.Await([] {
    auto seasonPass = PlayerEventManager::Get<SeasonPassEventManager>();
    return seasonPass && seasonPass->CurrentEventData() ? "" : "No season is the player's";
  });
  return PlayerEventData::GetEventData(
      PlayerEventManager::Get<SeasonPassEventManager>()->CurrentEvent()->Id);
}

void ClimbTo(Visit& visit, Arguments words) {
  PlayerEventData& data = JoinedSeason(visit);
  data.currentLevelIndex = words[0].Whole();
  data.badges = words[1].Whole();
}

/// Only raises the events of levels.
void WinSome(Visit& visit, Arguments words) {
  JoinedSeason(visit);
  for (int wins = words[0].Whole(); wins > 0; --wins) {
    for (auto type : {LevelEvent::EventType::Start, LevelEvent::EventType::Success})
      Events::Raise(LevelEvent{.Type = type, .LevelID = 1});
  }
  // As on a return to the map.
  CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
  CommandQueue::Instance().ExecuteCommand();
}

const Words seasonWords(
    "The season pass",
    {
        {"season begins", "it is introduced on the map",
         [](Visit& v, Arguments) {
           v.Say("see SeasonPassSeasonIntroPopup  tap SeasonPassSeasonIntroPopup/Okay");
           v.Say("gone SeasonPassSeasonIntroPopup  wait 1");
         }},
        {"season level LEVEL BADGES", "the player has reached them: season level 7 2", ClimbTo},
        {"wins COUNT", "as the season pass hears of them", WinSome},
        {"premium pass", "the player gets it",
         [](Visit& v, Arguments) {
           JoinedSeason(v);
           PlayerEventManager::Get<SeasonPassEventManager>()->OnPurchaseSuccess(false);
         }},
        {"open reminder", "of the premium pass, as after a level",
         [](Visit& v, Arguments) { Open<SeasonPassFomoPopupController>(v)->Init(1); }},
        {"open tier TIER", "the celebration of a new one: 1 to 4",
         [](Visit& v, Arguments a) {
           Open<SeasonPassProgressInfoPopupController>(v)->Init(a[0].Whole());
         }},
        {"open double badges", "for the next hour",
         [](Visit& v, Arguments) {
           std::int64_t now = PlayerClockManager::CurrentEpoch();
           Open<SeasonPassDoubleBadgePopupController>(v)->Init(
               SeasonPassEventConfig::DoubleBadgeEvent{"Made up", now, now + 3600000, 2});
         }},
        {"season open", "the same, without waiting for it",
         [](Visit&, Arguments) { SeasonPassMainPopupController::Open(); }},
        {"season pass", "opened as from the map",
         [](Visit& v, Arguments) {
           SeasonPassMainPopupController::Open();
           v.Say("see SeasonPassMainPopupController");
         }},
    });

}  // namespace
