#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelFlow/OutOfMoves/ExtraMovesFTUEPopupController.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

template <class Family>
void RiskIn(RewardMap items) {
  PlayerEventManager::Get<Family>()->PutAtStake(std::move(items));
}

void AddToMode(MetaGameMode flags) {
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameModeUtils::CurrentMode() | flags);
}

void RiskStreak(Visit&, Arguments words) {
  using enum BoosterType;
  constexpr BoosterType Boosters[] = {MATCH4_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT,
                                      MATCH5_RANDOM_REPLACEMENT};
  auto event = std::make_shared<HotStreakEventConfig>();
  event->Id = "AtRisk";
  event->EndTimeUtc = PlayerClockManager::CurrentEpoch() + TimeSpan::Days(1).milliseconds;
  event->EventVariant = words[0].Whole();
  for (int tier = 1; tier <= (event->EventVariant == 1 ? 5 : 3); ++tier)
    event->Tiers.push_back({.Boosters = {Boosters, Boosters + std::min(tier, 3)}});
  PlayerEventData::GetEventData(event->Id, true);
  PlayerEventManager::Get<HotStreakEventManager>()->SetCurrentEvent(event);
  PlayerEventManager::Get<HotStreakEventManager>()->SetPreviousTier(words[1].Whole());
  AddToMode(MetaGameMode::HOT_STREAK);
}

void RiskProgress(Visit&, Arguments words) {
  RiskIn<TeamEventManager>({{"RED_PIECE", 24}, {"BLUE_PIECE", 8}, {"MATCH_L_PIECE", 2}});
  RiskIn<SinglePlayerLeagueEventManager>({{"GREEN_PIECE", 132}});
  RiskIn<SeasonPassEventManager>({{"EXTRA_BADGE_ITEMS_ON_FIRST_ATTEMPT", 1}});
  RiskIn<FirstTryTreasuresEventManager>({{"FIRST_TRY_TREASURES_MEDALS", 4}});
  RiskIn<InfiniteStreakLeagueEventManager>({{"INFINITE_STREAK_LEAGUE_JELLY_BEANS", 1250}});
  auto season = std::make_shared<SeasonPassEventConfig>();
  season->LevelBadges = {3, 3, 3, 3};
  PlayerEventManager::Get<SeasonPassEventManager>()->SetCurrentEvent(season);
  AddToMode(words[0].As<MetaGameMode>());
}

/// Lifts the same things as the tutorial.
void OpenLesson(Visit& visit, Arguments) {
  auto offer = UIManager::Instance()->GetActivePopup<PreFailPopupController>();
  Open<ExtraMovesFTUEPopupController>(visit)->Init();
  ScrimController::Instance()->AddSceneObjectsToActiveScrimLayer(
      {offer->GetCoinCounter(), offer->PlayOnButton()->Object()});
}

const Words outOfMovesWords(
    "Out of moves",
    {
        {"risk MODE", "the level is played for made-up progress: TE, SPL, BP, FTT, ISL or CD",
         RiskProgress},
        {"risk streak VARIANT TIER", "and for a hot streak", RiskStreak},
        {"risk nothing", "",
         [](Visit&, Arguments) {
           GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::DEFAULT);
         }},
        {"catalogue OVERRIDES", "changes bundles at once, as a remote value would",
         [](Visit&, Arguments a) { EconomyManager::Instance().SetEconomyOverride(a[0].text); }},
        {"without FEATURE", "switches it off at once",
         [](Visit&, Arguments a) {
           FeatureGates::Instance().SetFeatureEnabled(a[0].As<FeatureGates::FeatureType>(), false);
         }},
        {"open extra-moves-lesson", "over the out-of-moves popup", OpenLesson},
    });

}  // namespace
