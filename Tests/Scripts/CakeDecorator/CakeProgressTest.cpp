#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Tests/Scripts/CakeDecorator/TestCakes.h"

using testing::ElementsAre;

namespace {

class CakeProgressTest : public CakesTest {
 protected:
  static void Win(int level) {
    ThePlayer().SetHighestCompletedLevelId(level);
    ThePlayer().LastPlayedLevel() = {.LevelId = level};
    Events::Raise(LevelSuccessEvent{.levelId = level});
  }
};

TEST_F(CakeProgressTest, CountsACakeInFourWays) {
  const DessertReference introduction(0, 0), first(1, 0), later(3, 2);
  EXPECT_EQ(introduction.IndexForTexts(), 0);
  EXPECT_EQ(first.IndexForTexts(), 0);
  EXPECT_EQ(later.IndexForTexts(), 12);
  EXPECT_EQ(DessertReference(0, 3).EpisodeAgnosticDessertIndex(), 3);
  EXPECT_EQ(later.EpisodeAgnosticDessertIndex(), 12);
  EXPECT_EQ(DessertReference::Default().EpisodeAgnosticDessertIndex(), -1);
  EXPECT_EQ(Cakes().GetDessertIndexForAssets(0, 0), 0);
  EXPECT_EQ(Cakes().GetDessertIndexForAssets(0, 2), 3);
}

TEST_F(CakeProgressTest, ShowsTheLastFinishedCakeWhileThereIsNoCurrentOne) {
  struct Case {
    int episode, shownEpisode, shownCake, shownLayers;
  };
  for (const Case& c : {Case{1, 1, 0, 0}, {3, 2, 0, 1}, {9, 2, 0, 1}}) {
    SCOPED_TRACE(c.episode);
    StandAt(c.episode, 0, 0);
    EXPECT_EQ(Cakes().LastValidDessert(), DessertReference(c.shownEpisode, c.shownCake));
    EXPECT_EQ(Cakes().LastValidLayerIndex(), c.shownLayers);
  }
  ThePlayer().SetHighestCompletedLevelId(4);  // the first regular episode is still locked
  StandAt(1, 0, 0);
  EXPECT_EQ(Cakes().LastValidDessert(), DessertReference(0, 0));
  EXPECT_EQ(Cakes().LastValidLayerIndex(), 3);
}

TEST_F(CakeProgressTest, OpensWithTheWinThatIsCelebrated) {
  ThePlayer().SetHighestCompletedLevelId(9);
  EXPECT_FALSE(Cakes().IsUnlocked());
  EXPECT_TRUE(Cakes().IsCakePreviewActive());
  PostLevelWinManager::Instance().LevelId = 10;
  EXPECT_TRUE(Cakes().IsUnlocked());
  FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::CAKE_DECORATOR_EVENT,
                                             false);
  EXPECT_FALSE(Cakes().IsUnlocked());
}

TEST_F(CakeProgressTest, PaysForTheFirstTwoLayersAndThenByTheLevel) {
  StandAt(1, 0, 0);
  Win(21);
  EXPECT_EQ(Data().Currency, 50 + 80);
  EXPECT_EQ(Cakes().GetJustCollectedAlternativeCurrency(true), 130);
  EXPECT_EQ(Cakes().GetJustCollectedAlternativeCurrency(true), 0);
  StandAt(1, 0, 1);
  Win(22);
  EXPECT_EQ(Data().Currency, 300);
  StandAt(3, 0, 0);
  Win(23);
  EXPECT_EQ(Data().Currency, 0) << "there is nothing left to buy";
}

TEST_F(CakeProgressTest, BeginsTheFirstCakeAnewForWhoHasLeftTheIntroductionHalfDone) {
  StandAt(0, 0, 2);
  Win(10);
  EXPECT_THAT(Place(), ElementsAre(1, 0, 0));
  EXPECT_TRUE(IsQueued<OpenCakeDecoratorRulesPopupControllerCommand>());
  StandAt(0, 0, 2);
  Cakes().EnsureNotFTUECake();
  EXPECT_THAT(Place(), ElementsAre(1, 0, 0));
  StandAt(1, 1, 1);
  Win(10);
  EXPECT_THAT(Place(), ElementsAre(1, 1, 1)) << "who is further stays";
}

TEST_F(CakeProgressTest, CountsTheTutorialsPriceFromWhereThePlayerStands) {
  StandAt(1, 0, 0);
  EXPECT_EQ(Cakes().CountOfCurrencyEnoughToCompleteFtue2(2, true), 130);
  StandAt(1, 0, 1);
  EXPECT_EQ(Cakes().CountOfCurrencyEnoughToCompleteFtue2(2, true), 80);
}

}  // namespace
