#include "Engine/Data/Json.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

int NextLevel() { return ThePlayer().NextIncompleteLevelId(); }

void OfferBoosters(Visit&, Arguments words) {
  using enum BoosterType;
  std::vector boosters{MATCH4_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT,
                       MATCH5_RANDOM_REPLACEMENT};
  boosters.resize(words[0].Whole());
  LevelManager::Instance().GetLevelProfile(
      NextLevel(), [boosters](auto level) { level->PrelevelBoosters = boosters; });
}

void GradeNextLevel(Visit&, Arguments words) {
  auto grade = words[0].As<DifficultyVariations>();
  LevelDataManager& levels = LevelDataManager::Instance();
  Value table = ParseJson(TurboStartData::Load().value().LevelHashes.value());
  Value& level = table[ToText(NextLevel())];
  level["isHard"] = grade >= DifficultyVariations::HARD;
  level["overallDifficulty"] = static_cast<int>(grade);
  levels.SetRemoteVersionData(WriteJson(table));
}

template <class Family, class Config>
PlayerEventData& Run(Config event, MetaGameMode mode) {
  event.Id = "MadeUp" + ToText(mode);
  event.EndTimeUtc = PlayerClockManager::CurrentEpoch() + TimeSpan::Days(3).milliseconds;
  PlayerEventManager::Get<Family>()->SetCurrentEvent(std::make_shared<Config>(event));
  GameManager::Instance()->SetCurrentMetaGameMode(mode);
  return PlayerEventData::GetEventData(event.Id, true);
}

void PretendLeague(Visit&, Arguments) {
  Run<LeagueEventManager>(LeagueEventConfig(), MetaGameMode::LEAGUE).maxEventLevel = 6;
}

void PretendLadder(Visit&, Arguments) {
  LadderEventConfig event{{.LevelIds = {1, 2, 3, 4, 5}}, "REWARD_PACK_A"};
  PlayerEventData& state = Run<LadderEventManager>(event, MetaGameMode::LADDER);
  state.maxEventLevel = 2;
  state.maxEventLives = 3;
}

void PretendTenLayers(Visit&, Arguments) {
  TenLayerLadderEventConfig event{
      {.LevelIds = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10}},
      {{3, "COIN_PACK_199"}, {6, "REWARD_PACK_A"}, {10, "REWARD_PACK_B"}},
      Constants::RefillLivesBundleId};
  PlayerEventData& state = Run<TenLayerLadderEventManager>(event, MetaGameMode::TLL);
  state.maxEventLevel = 7;
  state.claimedMilestones = {{0, true}, {1, true}};
  state.maxEventLives = 3;
  state.nextEventLifeMs = PlayerClockManager::CurrentEpoch() + TimeSpan::Minutes(95).milliseconds;
}

void OpenPreLevel(Visit&, Arguments) {
  PreLevelPopupController::OpenPopup(NextLevel(), GameManager::Instance()->CurrentMetaGameMode(),
                                     {});
}

const Words preLevelWords(
    "Before a level, with made-up data",
    {
        {"next-level offers COUNT", "so many kinds of boosters", OfferBoosters},
        {"next-level is GRADE", "EASY, HARD, EXTREME", GradeNextLevel},
        {"unlimited BOOSTER SPAN", "it is free for so long",
         [](Visit&, Arguments a) {
           ThePlayer().ActivateUnlimitedBooster("UNLIMITED_" + a[0].text,
                                                TimeSpan::Seconds(a[1].Seconds()));
         }},
        {"pretend league", "the game is in its mode", PretendLeague},
        {"pretend old-league", "the same, before it became the Cupcake Run",
         [](Visit& v, Arguments a) {
           FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::LEAGUE_NEW_FTUE,
                                                      false);
           PretendLeague(v, a);
         }},
        {"pretend ladder", "on the third of five rungs, without lives", PretendLadder},
        {"pretend ten-layers", "on the eighth, without lives", PretendTenLayers},
        {"forfeit", "the running level is lost, without the offer of more moves",
         [](Visit&, Arguments) { BoardManager::Instance()->HandleLevelLoss(false); }},
        {"open pre-level", "of the next level, in the game's mode", OpenPreLevel},
        {"open lives", "",
         [](Visit& v, Arguments) { Open<LifeRefillPopupController>(v)->Init(false); }},
        {"open free-lives", "",
         [](Visit& v, Arguments) { Open<LifeRefillPopupController>(v)->Init(true); }},
    });

}  // namespace
