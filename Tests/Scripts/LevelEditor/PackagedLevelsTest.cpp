// Tools/content/levels.py checks that each level is sound, made from its sketch and measured.

#include <gmock/gmock.h>

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/Players/LevelMeasurer.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

constexpr int LastPackagedLevel = 40;

std::string SiteLevels() { return Files::Packaged("build/content/Site/Levels"); }

/// One of the files is the table of versions.
int LevelFileCount() { return static_cast<int>(Files::List(SiteLevels()).size()) - 1; }

LevelProfile SiteLevel(int id) {
  return LevelDataParser::ParseLevelString(
      Files::Read(Format("{0}/Level{1}.bytes", SiteLevels(), id)).value());
}

TEST(PackagedLevels, AreTheFirstFortyAndTheSiteHasTheRest) {
  TestGame game;
  ASSERT_TRUE(game.StartToTitle());
  int highest = LevelDataManager::Instance().HighestAvailableLevelId();
  ASSERT_EQ(highest, LevelFileCount());
  ASSERT_GT(highest, LastPackagedLevel);
  for (int id = 1; id <= highest; ++id) {
    std::optional<int> answer;
    LevelManager::Instance().GetLevelProfile(id, [&](std::shared_ptr<LevelProfile> level) {
      answer = level ? level->SingleLevelData.LevelID : 0;
    });
    game.StepUntil([&] { return answer.has_value(); });
    ASSERT_EQ(answer, id);
    bool isFetched =
        std::ranges::count(LocalSite::Instance().Asked(), Format("Levels/Level{0}.bytes", id));
    EXPECT_EQ(isFetched, id > LastPackagedLevel) << "level " << id;
  }
}

int KeptWinningSeed(int id) {
  auto file = ContentFiles::Read("LevelFigures", "Level" + ToText(id));
  return file ? ParseJson(file->bytes)["careful"]["winningSeed"].ToInt() : 1;
}

/// The kept seed wins unless rules have changed. The hardest level is won in one play of seven, so
/// one that is lost this often is broken.
bool IsWonSoon(HeadlessBoard& board, int id) {
  constexpr int MostPlays = 60;
  LevelMeasurer measurer(board, {.SingleLevelData = SiteLevel(id).SingleLevelData});
  int first = KeptWinningSeed(id);
  for (int seed = first; seed < first + MostPlays; ++seed) {
    if (measurer.Play(PlayerKind::Careful, seed).won) return true;
  }
  return false;
}

/// Suites run in parallel, so several share the levels.
constexpr int Shares = 8;
template <int Number>
using Share = std::integral_constant<int, Number>;
template <class>
class LevelWins : public testing::Test {};
using AllShares =
    testing::Types<Share<1>, Share<2>, Share<3>, Share<4>, Share<5>, Share<6>, Share<7>, Share<8>>;
TYPED_TEST_SUITE(LevelWins, AllShares);

TYPED_TEST(LevelWins, TheCarefulPlayerWinsEach) {
  TestBoard board(PackagedLevel(1));
  for (int id = TypeParam::value, last = LevelFileCount(); id <= last; id += Shares) {
    SCOPED_TRACE(Format("level {0}", id));
    EXPECT_TRUE(IsWonSoon(board, id));
    ASSERT_THAT(board.Errors(), testing::IsEmpty());
  }
}

}  // namespace
