// The season pass's popup: what it replays, what is claimed on it, and the last season's farewell.

#include "Engine/App/Device.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassMegaPrizeComponent.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeSetter.h"
#include "Scripts/SeasonPass/Track/SeasonPassLevelsPanel.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressLevelIcon.h"
#include "Scripts/SeasonPass/Track/SeasonPassTrackEntry.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Items/BundleItemComponent.h"
#include "Tests/Scripts/SeasonPass/SeasonPassTest.h"

namespace {

using PrizeType = SeasonPassEventConfig::PrizeType;

class SeasonTrackTest : public SeasonPassTest {
 protected:
  static Ref<SeasonPassMainPopupController> Popup() {
    return UIManager::Instance()->GetActivePopup<SeasonPassMainPopupController>();
  }
  void Open(double seconds = 1) {
    SeasonPassMainPopupController::Open();
    game.StepSeconds(seconds);
    ASSERT_TRUE(Popup());
  }
  static PlayerEventData& Data() { return PlayerEventData::GetEventData("A"); }
  static Ref<SeasonPassPrizeComponent> Box(int level, bool paid) {
    auto entry = Popup()->ActiveLevelsPanel()->GetLevel(level);
    return paid ? entry->PaidComponent() : entry->FreeComponent();
  }
  static bool TakesTouches() {
    return Popup()->Object()->Find("Screen")->Get<CanvasGroup>()->TakesTouches();
  }
  std::string Bar() { return finger.Read("Meter/Bar/Label"); }

  Fingertip finger{game};
};

TEST_F(SeasonTrackTest, ReplaysWhatWonLevelsHaveBrought) {
  Take({Season("A")});
  for (int wins = 0; wins < 4; ++wins) Win();  // 12 badges: one level up
  Open(0.4);
  EXPECT_EQ(Bar(), "0/10");
  EXPECT_FALSE(TakesTouches());
  game.StepSeconds(9);
  EXPECT_EQ(Bar(), "2/10");
  EXPECT_TRUE(TakesTouches());
  EXPECT_FALSE(Manager().Session().HasAnyAnimation());
}

TEST_F(SeasonTrackTest, LetsTheNextBadgeShineAlsoWhenTheReplayIsSkipped) {
  for (const char* season : {"Counted", "Skipped"}) {
    Take({Season(season)});
    for (int wins = 0; wins < 4; ++wins) Win();  // one level up
    Open(1.2);
    if (season == std::string("Skipped")) finger.Tap(Vector2{540, 900});
    auto badge = Popup()->Object()->Find("Screen/Meter/Toward/Medal")->Get<Image>();
    bool hasShone = false;
    for (int frame = 0; frame < 400; ++frame) {
      game.Step();
      hasShone |= std::abs(badge->GetMaterial()->amount - 0.5f) < 0.2f;
    }
    EXPECT_TRUE(hasShone) << season;
    Popup()->OnCancel();
    game.StepSeconds(1);
    Take({});
    Manager().DeleteCachedSeason();
  }
}

TEST_F(SeasonTrackTest, ShowsTheSeasonsNameInItsThemesColours) {
  Take({Season("A")});
  Open();
  std::vector<Ref<Text>> name{Popup()->Object()->Find("Screen/Title")->Get<Text>()};
  auto isIn = [&name](const std::string& material) {
    return name[0]->GetMaterial() == Assets::Get<Material>(material).get();
  };
  EXPECT_TRUE(isIn("SeasonPass_Main_Name_Default"));
  SeasonPassThemeSetter::UpdateFontMaterials("SeasonPass_Main_Name_Beach", name);
  SeasonPassThemeSetter::UpdateFontMaterials("SeasonPass_Main_Name_Nowhere", name);
  EXPECT_TRUE(isIn("SeasonPass_Main_Name_Beach")) << "what is missing changes nothing";
}

TEST_F(SeasonTrackTest, LosesNothingWhenTheScreenTurns) {
  // While badges fly in, the bar counts, and the lock bar moves.
  for (double moment : {1.0, 2.6, 5.0}) {
    SCOPED_TRACE(moment);
    Take({Season("A" + std::to_string(moment))});
    for (int wins = 0; wins < 4; ++wins) Win();
    Open(moment);
    Device::TurnScreen();
    game.StepSeconds(9);
    EXPECT_EQ(Bar(), "2/10");
    EXPECT_TRUE(TakesTouches()) << "nothing waits for what has been turned away";
    EXPECT_FALSE(Manager().Session().HasAnyAnimation());
    Popup()->OnCancel();
    game.StepSeconds(1);
    Take({});
    Manager().DeleteCachedSeason();
  }
}

TEST_F(SeasonTrackTest, ShowsPrizesUnlockedAfterATurnDuringTheUnlock) {
  Take({Season("A")});
  Open();
  Manager().Session().PlayUnlock = true;  // as the pass's offers set it
  Manager().OnPurchaseSuccess(false);
  game.StepSeconds(1);
  EXPECT_TRUE(Box(0, true)->Object()->Find("Face/Padlock")->IsOn());
  Device::TurnScreen();
  game.StepSeconds(1);
  EXPECT_FALSE(Box(0, true)->Object()->Find("Face/Padlock")->IsOn());
  EXPECT_FALSE(Manager().Session().PlayUnlock);
}

TEST_F(SeasonTrackTest, PaysAClaimOnceAndKeepsItWhateverFollows) {
  Take({Season("A")});
  Open();
  int syncs = 0;
  Backend().Functions().Replace("dataSync", [&](const ValueMap&) {
    ++syncs;
    return FunctionReply{StatusCode::Ok, ValueMap()};
  });
  Heard<SeasonPassPrizeClaimComplete> completed;
  int coins = ThePlayer().GetItemBalance("HARD_CURRENCY");
  Box(0, false)->OnClick();
  Box(0, false)->OnClick();
  EXPECT_EQ(ThePlayer().GetItemBalance("HARD_CURRENCY"), coins + 50);
  EXPECT_TRUE(Manager().IsPrizeClaimed(0, false));
  EXPECT_TRUE(Popup()->IsClaimingPrize());
  game.StepSeconds(5);
  EXPECT_EQ(completed.Count(), 1u);
  EXPECT_FALSE(Popup()->IsClaimingPrize());
  EXPECT_EQ(syncs, 1);
}

/// Themes take turns, so portraits come again.
TEST_F(SeasonTrackTest, PaysCoinsInPlaceOfAPortraitThatThePlayerHas) {
  constexpr const char* Portrait = "USER_PROFILE_BEACH";
  const int inItsPlace =
      Economy().GetBundleInfo("SEASON_PORTRAIT_BEACH")->Reward.at("HARD_CURRENCY");
  for (bool hasIt : {false, true}) {
    SCOPED_TRACE(hasIt);
    SeasonPassEventConfig season = Season(hasIt ? "Again" : "A");
    season.Levels[0].Free.Prize = "SEASON_PORTRAIT_BEACH";
    Take({season});
    Open();
    const auto showsPortrait = [] {
      return Box(0, false)
          ->Object()
          ->GetBelow<BundleItemComponent>()
          ->GetProfileImage()
          ->IsActive();
    };
    EXPECT_EQ(showsPortrait(), !hasIt);
    int coins = ThePlayer().HardCurrencyBalance();
    Box(0, false)->OnClick();
    EXPECT_EQ(ThePlayer().HardCurrencyBalance() - coins, hasIt ? inItsPlace : 0);
    EXPECT_EQ(ThePlayer().GetItemBalance(Portrait), 1);
    game.StepSeconds(5);
    EXPECT_TRUE(showsPortrait()) << "with its check mark";
    Popup()->OnCancel();
    game.StepSeconds(1);
    Take({});
    Manager().DeleteCachedSeason();
  }
}

TEST_F(SeasonTrackTest, LeadsToAPrizeThatWaitsOutOfSight) {
  SeasonPassEventConfig season = Season("A");
  season.Levels.resize(20, season.Levels.back());
  Take({season});
  Data().currentLevelIndex = 15;
  for (int level = 0; level < 14; ++level) {
    if (level != 1) Manager().SetPrizeAsClaimed(level, false);
  }
  const auto levelInSight = [] { return Popup()->ActiveLevelsPanel()->LevelInSight(); };
  Open(2);
  EXPECT_GT(levelInSight(), 10) << "one of those in sight waits too";
  Box(15, false)->OnClick();
  Popup()->ActiveLevelsPanel()->ScrollToLevel(8, 0);
  game.StepSeconds(5);
  EXPECT_EQ(levelInSight(), 8) << "the player looks around";
  Popup()->ActiveLevelsPanel()->ScrollToLevel(14, 0);
  game.StepSeconds(0.2);
  Box(14, false)->OnClick();
  game.StepSeconds(5);
  EXPECT_LT(levelInSight(), 5);
  Popup()->OnCancel();
  game.StepSeconds(1);
  Open(2);
  EXPECT_LT(levelInSight(), 5);
}

TEST_F(SeasonTrackTest, KeepsAnOutfitThatCannotBeBoughtOffline) {
  SeasonPassEventConfig season = Season("A");
  season.Levels[0].Paid = {.Prize = "SEASON_OUTFIT_STORYBOOK", .PrizeType = PrizeType::Chase};
  Take({season});
  Manager().OnPurchaseSuccess(false);
  Open(6);
  GoOffline();
  Box(0, true)->OnClick();
  game.StepSeconds(1);
  EXPECT_FALSE(Manager().IsPrizeClaimed(0, true));
  EXPECT_FALSE(Popup()->IsClaimingPrize()) << "the other boxes and the back key stay dead";
}

TEST_F(SeasonTrackTest, PaysTheGrandPrizeOnceThoughItsPopupNeverCloses) {
  Take({Season("A")});
  Manager().OnPurchaseSuccess(false);
  Data().currentLevelIndex = 3;
  Data().badges = 50;
  Data().megaPrizeAvailable = true;
  Open(6);
  auto chest = Popup()->Object()->GetBelow<SeasonPassMegaPrizeComponent>(true);
  RewardMap core = chest->Reward();
  chest->OnClick();
  EXPECT_TRUE(Data().coreMegaPrizeClaimed);
  EXPECT_FALSE(Data().megaPrizeAvailable);
  EXPECT_EQ(Data().badges, 0);
  EXPECT_NE(chest->Reward(), core) << "the next one comes from the pool";
}

TEST_F(SeasonTrackTest, ShowsOnlyTheEndedSeasonInItsFarewell) {
  Take({Season("A"), Season("B", 1)});
  Win();
  Pass(Day + 1000);
  game.StepSeconds(1);
  for (int wins = 0; wins < 4; ++wins) Win();  // in the new season
  ASSERT_TRUE(Manager().HasPreviousEvent());
  Open(3);
  EXPECT_EQ(Bar(), "3/10");
  EXPECT_TRUE(TakesTouches());
  Device::TurnScreen();
  game.StepSeconds(0.5);
  EXPECT_EQ(Bar(), "3/10");
  EXPECT_FALSE(Box(0, false)->Object()->Find("Face/Check")->Get<CanvasGroup>()->Alpha() > 0);
  EXPECT_TRUE(Manager().Session().HasProgressAnimation()) << "it is for the new season's track";
}

TEST_F(SeasonTrackTest, BearsSeasonsThatMakeNoSense) {
  struct Case {
    const char* fault;
    std::function<void(SeasonPassEventConfig&)> spoil;
  };
  for (const Case& test : {
           Case{"no levels", [](auto& season) { season.Levels.clear(); }},
           Case{"no tiers", [](auto& season) { season.MaxLevelNumbersPerTiers.clear(); }},
           Case{"free levels", [](auto& season) { season.Levels[1].RequiredBadges = 0; }},
           Case{"one level", [](auto& season) { season.Levels.resize(1); }},
           Case{"unknown prizes", [](auto& season) { season.Levels[0].Free.Prize = "NONE"; }},
           Case{"unknown theme", [](auto& season) { season.Theme = "Nowhere"; }},
       }) {
    SCOPED_TRACE(test.fault);
    SeasonPassEventConfig season = Season(test.fault);
    test.spoil(season);
    Take({season});
    Open(2);
    Popup()->OnCancel();
    game.StepSeconds(1);
    EXPECT_FALSE(Popup());
    Take({});
    Manager().DeleteCachedSeason();
  }
}

/// The popup's timer may sleep for an hour, or longer if the game sleeps.
TEST_F(SeasonTrackTest, ClosesWithItsSeason) {
  Take({Season("A"), Season("B", 1)});
  Open();
  Pass(Day + 1000);
  game.StepSeconds(2);
  EXPECT_FALSE(Popup());
}

/// A missing bundle costs only its prize, and fills no log.
TEST_F(SeasonTrackTest, BearsPrizesWithoutBundles) {
  SeasonPassEventConfig season = Season("A");
  season.Levels[0].Free.Prize = "NO_COINS";
  season.Levels[3].Paid = {.Prize = "NO_OUTFIT", .PrizeType = PrizeType::Chase};
  season.MegaPrize = {.RequiredBadges = 50, .PrizePool = {}, .CorePrize = "NO_CHEST"};
  Take({season});
  Manager().OnPurchaseSuccess(false);
  Data().currentLevelIndex = 3;
  Data().megaPrizeAvailable = true;
  Open(6);
  for (int level : {0, 3, 0, 3}) {
    Popup()->ActiveLevelsPanel()->ScrollToLevel(level, 0);
    game.StepSeconds(0.5);
  }
  for (int claims = 0; claims < 2; ++claims) {
    Popup()->Object()->GetBelow<SeasonPassMegaPrizeComponent>(true)->OnClick();
    EXPECT_FALSE(Data().megaPrizeAvailable) << "a prize that nobody can have waits for ever";
    Data().megaPrizeAvailable = true;
  }
  for (const char* bundle : {"NO_COINS", "NO_OUTFIT", "NO_CHEST"})
    EXPECT_EQ(Logged(bundle), 1) << bundle;
}

}  // namespace
