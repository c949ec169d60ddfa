// That each level is sound, made from its sketch and measured, Tools/content/levels.py checks.

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/Players/LevelMeasurer.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

/// One of the files is the table of versions.
int LevelFileCount() { return static_cast<int>(ContentFiles::Keys("Levels").size()) - 1; }

TEST(PackagedLevels, AreAllThereAfterStartUp) {
  TestGame game;
  ASSERT_TRUE(game.StartToTitle());
  int highest = GameManager::Instance()->LevelDataManager().HighestAvailableLevelId();
  ASSERT_EQ(highest, LevelFileCount());
  for (int id = 1; id <= highest; ++id) {
    LevelManager::Instance().GetLevelProfile(id, {});
    game.Step(2);
    auto level = LevelManager::Instance().CurrentLevelInfo();
    ASSERT_TRUE(level && level->LevelID == id) << "level " << id;
  }
}

int KeptWinningSeed(int id) {
  auto file = ContentFiles::Read("LevelFigures", "Level" + ToText(id));
  return file ? ParseJson(file->bytes)["careful"]["winningSeed"].ToInt() : 1;
}

/// The kept seed wins as long as the rules stay. The hardest level is won in one play of seven, so
/// one that is lost this often is broken.
bool IsWonSoon(HeadlessBoard& board, int id) {
  constexpr int MostPlays = 60;
  LevelMeasurer measurer(board, {.SingleLevelData = PackagedLevel(id)});
  int first = KeptWinningSeed(id);
  for (int seed = first; seed < first + MostPlays; ++seed) {
    if (measurer.Play(PlayerKind::Careful, seed).won) return true;
  }
  return false;
}

/// Suites run side by side, so the levels are dealt out to several.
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
