// The collection league in the whole game, against the back end.

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Mail/PendingMailClaims.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Backend/TwoGames.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/LiveEvents/Leagues/KeptDevice.h"

namespace {

constexpr const char* FirstDay = "2027-02-25T20:00";  // for green pieces
constexpr const char* Piece = "GREEN_PIECE";

class BakeOffTest : public testing::Test {
 protected:
  static SinglePlayerLeagueEventManager& League() {
    return *PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
  }
  static PlayerEventData& Saved() { return *League().CurrentEventData(); }
  static int Score() { return League().LocalUserData() ? League().LocalUserData()->Score : -1; }

  void SetUp() override {
    ASSERT_TRUE(StartAs(game, "EverythingOpen", {{"--at", FirstDay}}));
    game.StepSeconds(1);
    ASSERT_EQ(League().GetCollectionPiece(), Piece);
  }
  static void Collect(int pieces, const std::string& name = Piece) {
    for (int i = 0; i < pieces; ++i) Events::Raise(CollectEvent{.Name = name});
  }
  void WinWith(int pieces) {
    Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Start});
    Collect(pieces);
    int level = ThePlayer().HighestCompletedLevelId() + 1;
    ThePlayer().LastPlayedLevel() = {.LevelId = level};
    ThePlayer().SetHighestCompletedLevelId(level);
    Events::Raise(LevelSuccessEvent{.levelId = level});
    ThePlayer().DataSync(
        [](bool success) { Events::Raise(LevelSuccessDataSyncCompleteEvent{.Success = success}); });
    game.StepSeconds(1);
  }
  /// Qualifies, and claims the reward for that.
  void Enter() {
    WinWith(League().GetQualificationRequired());
    League().ClaimQualificationReward();
    game.StepSeconds(1);
    League().GetLeaderboard();
    game.StepSeconds(1);
  }

  TestGame game;
};

TEST_F(BakeOffTest, CountsWhatAWonLevelHasBrought) {
  int required = League().GetQualificationRequired();
  WinWith(required - 5);
  EXPECT_EQ(Saved().maxEventLevel, required - 5);
  EXPECT_FALSE(League().HasPartitionId());

  // Neither pieces of a lost level nor other pieces count.
  Collect(9);
  EXPECT_EQ(League().GetItemsLost(), RewardMap({{Piece, required - 5 + 9}}));
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Fail});
  Collect(3, "RED_PIECE");
  EXPECT_TRUE(League().GetItemsLost().empty());

  WinWith(8);
  EXPECT_EQ(Saved().maxEventLevel, required);
  EXPECT_TRUE(League().HasPartitionId());
  EXPECT_EQ(Saved().progress[Piece], required);
  WinWith(7);
  EXPECT_EQ(Saved().progress[Piece], required + 7);
}

TEST_F(BakeOffTest, CountsBonusPiecesWhenTheyComeOntoTheBoard) {
  SinglePlayerLeagueEventConfig event = *League().CurrentEvent();
  event.CollectionPoints = {{"MATCH_FOUR_PIECE", 1}};
  League().SetCurrentEvent(std::make_shared<SinglePlayerLeagueEventConfig>(event));
  Events::Raise(LevelEvent::OfPlacedBonus(BoardPieceType::HMatchFour));
  Events::Raise(LevelEvent::OfPlacedBonus(BoardPieceType::VMatchFour));
  Events::Raise(LevelEvent::OfPlacedBonus(BoardPieceType::MatchL));
  Collect(1, "MATCH_FOUR_PIECE");
  EXPECT_EQ(League().GetCollectedPieces(), 2);
  EXPECT_EQ(League().GetCollectedPieces(), 0);
}

TEST_F(BakeOffTest, PaysForQualifyingOnce) {
  WinWith(League().GetQualificationRequired());
  int coins = ThePlayer().HardCurrencyBalance();
  EXPECT_TRUE(League().ClaimQualificationReward());
  EXPECT_FALSE(League().ClaimQualificationReward());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins + 50);
  EXPECT_EQ(League().GetLatestQualifiedEventId(), League().BaseCurrentEvent()->Id);
}

TEST_F(BakeOffTest, CountsOnWhileTheBackEndCannotBeReached) {
  Enter();
  int score = Saved().progress[Piece];
  EXPECT_EQ(Score(), score);
  LocalBackend::Instance().SetOffline(true);
  GameManager::Instance()->SetOffline(true);
  WinWith(30);
  League().GetLeaderboard();
  EXPECT_EQ(Score(), score);  // as it was seen last
  LocalBackend::Instance().SetOffline(false);
  GameManager::Instance()->SetOffline(false);
  ThePlayer().DataSync();
  League().GetLeaderboard();
  game.StepSeconds(1);
  EXPECT_EQ(Score(), score + 30);
}

TEST_F(BakeOffTest, AnOlderListTakesNoPointsAway) {
  Enter();
  int score = Score();
  LocalBackend::Instance().SetDelay(4);
  League().GetLeaderboard();
  LocalBackend::Instance().SetDelay(0);
  WinWith(30);
  League().GetLeaderboard();
  game.StepSeconds(1);
  EXPECT_EQ(Score(), score + 30);
  game.StepSeconds(3);
  EXPECT_EQ(Score(), score + 30);
}

TEST_F(BakeOffTest, TriesAgainForAPartitionThatWasRefused) {
  LocalBackend::Instance().Functions().Refuse("getEventPartitionId", StatusCode::Unavailable);
  WinWith(League().GetQualificationRequired());
  EXPECT_FALSE(League().HasPartitionId());
  LocalBackend::Instance().Functions().Refuse("getEventPartitionId", StatusCode::Ok, 0);
  WinWith(0);
  EXPECT_TRUE(League().HasPartitionId());
}

TEST_F(BakeOffTest, APlaceThatComesLateIsNoneInTheNextLeague) {
  auto isAsked = std::make_shared<bool>();
  LocalBackend::Instance().Functions().Called.Add(
      [=](const FunctionCall& call) { *isAsked |= call.Name == "getEventPartitionId"; });
  LocalBackend::Instance().SetDelay(3);
  WinWith(League().GetQualificationRequired());
  ASSERT_TRUE(game.StepUntil([&] { return *isAsked; }));
  ASSERT_FALSE(League().HasPartitionId());
  League().SetEventConfigs(
      {{"collectionLeagueEventConfig",
        Value::List{ValueMap{
            {"Id", "Next"}, {"StartTimeUtc", 0}, {"EndTimeUtc", Clock::Utc() + 1'000'000'000}}}}},
      {});
  ASSERT_EQ(League().CurrentEvent()->Id, "Next");
  LocalBackend::Instance().SetDelay(0);
  game.StepSeconds(5);
  EXPECT_FALSE(League().HasPartitionId());
}

TEST_F(BakeOffTest, EntersOnceWhenTheEventBeginsTwice) {
  int required = Saved().maxEventLevel = League().GetQualificationRequired();
  League().UpdateCurrentEvent();
  League().UpdateCurrentEvent();
  ASSERT_TRUE(game.StepUntil([] { return League().HasPartitionId(); }));
  Saved().progress[Piece] += 7;
  game.StepSeconds(1);
  EXPECT_EQ(Saved().progress[Piece], required + 7);
}

TEST_F(BakeOffTest, LeavesPaidMailAtTheBackEndUntilThatHasTheRecord) {
  PendingMailClaims::Add({"1"});
  for (bool success : {false, true}) {
    Events::Raise(DataSyncCompleteEvent{.Success = success});
    game.StepSeconds(1);
    EXPECT_EQ(PendingMailClaims::Contains("1"), !success);
  }
}

TEST_F(BakeOffTest, ShowsOnlyThoseClimbingWhoHaveGotBetter) {
  Enter();
  std::string user = AuthManager::Instance().UserId();
  auto leaderboard = [&](int rank, int others) {
    Value::List rows;
    for (int i = 1; i <= 5; ++i) {
      rows.push_back(ValueMap{{"Rank", i},
                              {"Score", i == rank ? 9 : others},
                              {"UserId", i == rank ? user : std::to_string(i)}});
    }
    League().ParseLeaderboard(ValueMap{{"Leaderboard", rows}});
  };
  struct Case {
    int seen, now, others;
    bool climbs;
  } cases[] = {{4, 2, 1, true},  {5, 4, 1, false}, {4, 2, 9, false}, {1, 3, 1, false},
               {2, 3, 1, false}, {3, 3, 1, false}, {4, 0, 1, false}};
  for (const Case& each : cases) {
    leaderboard(each.seen, each.others);
    League().UpdateCachedLeaderboard(true);
    leaderboard(each.now, each.others);
    League().ShowClimb(League().GetCachedLocalPlayerRank());
    EXPECT_EQ(League().ShouldAnimateToNewPosition, each.climbs) << each.seen << " " << each.now;
  }
}

TEST_F(BakeOffTest, KeepsTheFirstListThoughThePopupWasClosedBeforeItCame) {
  League().UpdateCachedLeaderboard(true);  // as the league's popup does
  Enter();
  EXPECT_GT(League().GetCachedLocalPlayerRank(), 0);
}

TEST_F(BakeOffTest, TheListOfALeagueThatHasEndedTellsOfNoClimb) {
  Enter();
  const Value ownRow = ValueMap{{"Rank", 8}, {"UserId", AuthManager::Instance().UserId()}};
  League().ParseLeaderboard(
      ValueMap{{"PartitionId", "Ended"}, {"Leaderboard", Value::List{ownRow}}});
  League().UpdateCachedLeaderboard(true);
  Saved().progress[Piece] = 100'000;
  ThePlayer().DataSync();
  game.StepSeconds(1);
  League().GetLeaderboard();
  game.StepSeconds(1);
  ASSERT_EQ(League().GetLocalPlayerRank(), 1);
  EXPECT_FALSE(League().ShouldAnimateToNewPosition);
  EXPECT_EQ(League().GetCachedLocalPlayerRank(), 1);
}

TEST_F(BakeOffTest, AResultStaysWithAClimbThatNobodyWasShown) {
  Enter();
  League().ShouldAnimateToNewPosition = true;
  UIManager::Instance()->OpenPopup<SinglePlayerLeaguePopupController>([](auto popup) {
    popup->InitWithSpecificData({.entries = League().LeagueData()->Leaderboard});
  });
  game.StepSeconds(8);
  EXPECT_TRUE(UIManager::Instance()->IsPopupActive<SinglePlayerLeaguePopupController>());
}

TEST_F(BakeOffTest, StaysInItsTierWhenTheMailNamesNone) {
  PlayerEventManager::Instance()->LeagueTier = 1;
  auto end = [&](Value newTier, Value previousTier) {
    League().PlayRewardSequence({.newTier = newTier, .previousTier = previousTier});
    return PlayerEventManager::Instance()->LeagueTier;
  };
  EXPECT_EQ(end({}, 2), 2);
  EXPECT_EQ(end("3", 2), 3);
  EXPECT_EQ(end("high", 2), 3);
}

/// Plays one of two players who share a back end file. Ada has ten points more than Bob.
void PlayAgainstTheOther() {
  TwoGames::Game game;
  TwoGames::MeetAt("start");
  ASSERT_TRUE(StartAs(game, "EverythingOpen",
                      {{"--at", FirstDay}, {"--backend", TwoGames::Folder() + "/Village.sqlite"}}));
  auto league = PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
  int required = league->GetQualificationRequired();
  league->CurrentEventData()->maxEventLevel = required;
  league->UpdateCurrentEvent();
  ASSERT_TRUE(game.StepUntil([&] { return league->HasPartitionId(); }));
  bool isAda = TwoGames::Name() == "Ada";
  league->CurrentEventData()->progress[Piece] = required + (isAda ? 110 : 100);
  PlayerRecord().playerName = TwoGames::Name();
  ThePlayer().DataSync();
  game.StepSeconds(2);
  TwoGames::MeetAt("score");
  league->GetLeaderboard();
  game.StepSeconds(2);
  const auto& rows = league->LeagueData()->Leaderboard;
  auto other = std::ranges::find(rows, isAda ? "Bob" : "Ada", &LeaderboardEntry::Name);
  ASSERT_NE(other, rows.end());
  EXPECT_EQ(other->Score, required + (isAda ? 100 : 110));
  EXPECT_EQ(rows.size(), 25u);
}

TEST(BakeOffWithTwoGamesTest, ShowsEachPlayerTheOthersScore) {
  if (TwoGames::IsOne()) return PlayAgainstTheOther();
  ScratchFolder shared;
  TwoGames::Run(shared, {"start", "score"});
}

TEST(BakeOffEndTest, PaysThePrizeOnceAlsoWhenTheGameIsKilledBeforeTheClaim) {
  ScratchFolder device;
  int before =
      CoinsAfterStartOn(device, "EverythingOpen", "Leagues", FirstDay, true, [](TestGame& game) {
        auto league = PlayerEventManager::Get<SinglePlayerLeagueEventManager>();
        league->CurrentEventData()->maxEventLevel = league->GetQualificationRequired();
        league->UpdateCurrentEvent();
        game.StepSeconds(2);
        league->CurrentEventData()->progress[Piece] = 100'000;
        ThePlayer().DataSync();
        game.StepSeconds(2);
      });
  constexpr int EntryPrize = 50, FirstPrize = 450;  // the first was not claimed yet
  int after = CoinsAfterStartOn(device, "EverythingOpen", "Leagues", "2027-03-01T20:00", false);
  EXPECT_EQ(after, before + EntryPrize + FirstPrize);
  EXPECT_EQ(CoinsAfterStartOn(device, "EverythingOpen", "Leagues", "2027-03-01T21:00", false),
            after);
  EXPECT_EQ(CoinsAfterStartOn(device, "EverythingOpen", "Leagues", "2027-03-01T22:00", true),
            after);
  EXPECT_EQ(CoinsAfterStartOn(device, "EverythingOpen", "Leagues", "2027-03-20", true), after);
}

}  // namespace
