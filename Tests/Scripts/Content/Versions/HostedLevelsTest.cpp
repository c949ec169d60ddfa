#include "Engine/Data/Json.h"
#include "Scripts/Board/Model/Levels/LevelData.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Tests/Scripts/Content/Versions/VersionsTest.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

/// Level files are told apart by their moves.
class HostedLevelsTest : public VersionsTest {
 protected:
  static constexpr int NoLevel = -1;

  static LevelDataManager& Levels() { return LevelDataManager::Instance(); }
  static std::string File(int moves) {
    auto level = LevelDataParser::ParseLevelString(ContentFiles::Read("Levels", "Level1")->bytes);
    level.SingleLevelData.Moves = moves;
    return LevelDataParser::GetLevelString(level);
  }
  /// Puts new versions of these levels on the site. Each has as many moves as its id.
  static void Publish(const std::vector<int>& ids, const std::string& version = "new") {
    Value table;
    for (int id : ids) {
      table[ToText(id)]["variantHash"][""] = version;
      Site().Put(Format("Levels/Level{0}.bytes", id), File(id));
    }
    Levels().UpdateStatus(WriteJson(table));
  }
  void Ask(int id) {
    Levels().GetDataById(id, [this](std::shared_ptr<LevelData> data) {
      answers.push_back(data ? data->LevelProfile.SingleLevelData.Moves : NoLevel);
    });
  }
  int Moves(int id) {
    answers.clear();
    Ask(id);
    game.StepUntil([&] { return !answers.empty(); });
    return answers.at(0);
  }
  static bool IsPopupOpen() { return bool(World::FindAny<PendingActionController>()); }

  std::vector<int> answers;
};

TEST_F(HostedLevelsTest, ALevelThatIsWantedEarlyComesBehindThePopup) {
  Publish({901});
  Site().SetDelay(1);
  Ask(901);
  Ask(901);
  ASSERT_TRUE(game.StepUntil(IsPopupOpen));
  EXPECT_THAT(answers, IsEmpty());
  ASSERT_TRUE(game.StepUntil([&] { return !answers.empty() && !IsPopupOpen(); }));
  EXPECT_THAT(answers, ElementsAre(901, 901));
  EXPECT_THAT(Fetched("Levels/"), ElementsAre("Level901.bytes"));
  EXPECT_EQ(Files::Read("Downloads/Level_901_new.bytes"), File(901));
}

TEST_F(HostedLevelsTest, TheOthersArriveNearestFirstAndPlayOffline) {
  Publish({903, 901, 904, 902});
  Events::Raise(PressPlayEvent());
  EXPECT_EQ(Moves(904), 904);
  game.Step(30);
  auto fetched = Fetched("Levels/");
  EXPECT_EQ(std::erase(fetched, "Level904.bytes"), 1u);
  EXPECT_THAT(fetched, ElementsAre("Level901.bytes", "Level902.bytes", "Level903.bytes"));
  SetOffline(true);
  EXPECT_EQ(Moves(903), 903);
}

TEST_F(HostedLevelsTest, GoingOfflineEndsTheWait) {
  Publish({901});
  Site().SetDelay(100);
  Ask(901);
  ASSERT_TRUE(game.StepUntil(IsPopupOpen));
  GameManager::Instance()->SetOffline(true);
  EXPECT_TRUE(game.StepUntil([] { return !IsPopupOpen(); }, 100));
  EXPECT_THAT(answers, ElementsAre(NoLevel));
}

TEST_F(HostedLevelsTest, AnOlderCopyStandsInForOneThatCannotBeHad) {
  ContentFiles::Add("test", {{"Levels/Level2.bytes", File(22)}});
  Files::Write("Downloads/Level_901_B_old.bytes", File(10));
  Files::Write("Downloads/Level_901_old.bytes", File(11));
  Levels().SetVariant(901, "B");
  Publish({2, 901, 902});
  Site().Break("Level2.bytes");
  Site().Break("Level902.bytes");
  EXPECT_EQ(Moves(901), 11);
  EXPECT_EQ(Levels().GetVariant(901), "");
  EXPECT_EQ(Moves(2), 22);
  EXPECT_EQ(Moves(902), NoLevel);
}

TEST_F(HostedLevelsTest, ABrokenFileOfTheSiteLeavesTheOlderCopyInPlace) {
  const std::string broken = File(99).substr(0, 90);
  struct Case {
    int id;
    std::string version;
  };
  for (const Case& each : {Case{901, VersionOf(broken)}, Case{902, VersionOf(File(99))}}) {
    SCOPED_TRACE(each.version);
    const std::string older = Format("Downloads/Level_{0}_old.bytes", each.id);
    Files::Write(older, File(11));
    auto start = [&] {
      Publish({each.id}, each.version);
      Site().Put(Format("Levels/Level{0}.bytes", each.id), broken);
      Events::Raise(PressPlayEvent());
      game.Step(30);
    };
    start();
    start();
    EXPECT_EQ(Moves(each.id), 11);
    start();
    EXPECT_TRUE(Files::Exists(older));
  }
}

TEST_F(HostedLevelsTest, AFileThatReachesTheSiteAfterItsVersionIsFetchedByTheNextStart) {
  Publish({901, 902}, VersionOf(File(99)));
  Events::Raise(PressPlayEvent());
  game.Step(30);
  EXPECT_EQ(Moves(901), 901);
  EXPECT_THAT(Fetched("Levels/"), ElementsAre("Level901.bytes", "Level902.bytes"));

  Publish({902}, VersionOf(File(99)));
  Site().SetGone(true);
  Events::Raise(PressPlayEvent());
  game.Step(30);
  EXPECT_EQ(Moves(902), 902);
}

TEST_F(HostedLevelsTest, ACopyThatIsBrokenOrNotWhatItsNameSaysGivesWay) {
  const std::string version = VersionOf(File(901));
  Files::Write(Format("Downloads/Level_901_{0}.bytes", version), File(10));
  Publish({901}, version);
  EXPECT_EQ(Moves(901), 901);

  Files::Write("Downloads/Level_902_new.bytes", "{ cut");
  Publish({902});
  EXPECT_EQ(Moves(902), 902);
}

TEST_F(HostedLevelsTest, ACopyThatAPowerCutHasEmptiedIsFetchedAhead) {
  Files::Write("Downloads/Level_901_new.bytes", "");
  Publish({901});
  Events::Raise(PressPlayEvent());
  game.Step(30);
  SetOffline(true);
  EXPECT_EQ(Moves(901), 901);
}

TEST_F(HostedLevelsTest, ACopyThatAPowerCutHasBrokenStandsInForNothing) {
  std::vector<std::string> errors;
  const int listener = Log::Listen([&](const Log::Entry& entry) { errors.push_back(entry.text); });
  const std::string whole = File(10);
  int id = 901;
  for (const std::string& broken : {std::string(), whole.substr(0, 90), std::string(90, '\0')}) {
    SCOPED_TRACE(broken);
    Files::Write(Format("Downloads/Level_{0}_old.bytes", id), broken);
    Levels().SetVariant(id, "Z");
    Publish({id});
    EXPECT_EQ(Moves(id), id);
    ++id;
  }
  EXPECT_THAT(errors, Not(Contains(HasSubstr("parse"))));
  Log::StopListening(listener);
}

TEST_F(HostedLevelsTest, AVariantThatCannotBeHadGivesWayToThePlainFile) {
  for (int id : {901, 902}) Levels().SetVariant(id, "Z");
  Publish({901, 902});
  EXPECT_EQ(Moves(901), 901);
  EXPECT_EQ(Levels().GetVariant(901), "");

  Events::Raise(PressPlayEvent());
  game.Step(30);
  SetOffline(true);
  EXPECT_EQ(Moves(902), 902);
  EXPECT_EQ(Levels().GetVariant(902), "");
}

TEST_F(HostedLevelsTest, ALevelThatCannotBeStoredIsStillPlayed) {
  MakeUnwritable("Downloads/Level_901_new.bytes");
  Publish({901});
  EXPECT_EQ(Moves(901), 901);
}

TEST_F(HostedLevelsTest, WhoAsksAgainFromInsideTheAnswerIsAnswered) {
  Levels().GetDataById(901, [this](auto) {
    Publish({901});
    Ask(901);
  });
  game.StepUntil([&] { return !answers.empty(); });
  EXPECT_THAT(answers, ElementsAre(901));
}

TEST_F(HostedLevelsTest, PressingPlayDeletesAHundredStaleCopies) {
  auto copies = [] {
    auto files = Files::List("Downloads");
    std::erase_if(files, [](const std::string& file) { return !file.starts_with("Level"); });
    return files;
  };
  for (const char* name : {"Level_901_new", "Level_x_new", "Level901", "Level_902_new", "Region1"})
    Files::Write(Format("Downloads/{0}.bytes", name), "{}");
  for (int i = 0; i < 100; ++i) Files::Write(Format("Downloads/Level_901_{0}.bytes", i), "{}");
  Publish({901});
  Events::Raise(PressPlayEvent());
  EXPECT_EQ(copies().size(), 4u);
  Events::Raise(PressPlayEvent());
  EXPECT_THAT(copies(), ElementsAre("Level_901_new.bytes"));
  EXPECT_TRUE(Files::Exists("Downloads/Region1.bytes"));
}

}  // namespace
