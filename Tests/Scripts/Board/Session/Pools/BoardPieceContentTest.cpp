#include <set>

#include <gmock/gmock.h>

#include "Scripts/Board/Session/Pools/BoardPieceContentManager.h"
#include "Scripts/Board/Session/Pools/BoardPieceContentType.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"
#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

TEST(BoardPieceContent, EveryContentTypeHasItsNumberAndATemplateOfItsOwn) {
  TestGame game;
  game.StartRoot();
  std::set<std::string> names{""};
  for (const BoardPieceContentType& type : BoardPieceContentType::GetAll()) {
    EXPECT_EQ(BoardPieceContentType::FromValue(type.Value()), &type);
    EXPECT_EQ(BoardPieceContentType::FromBoardPieceType(type.PieceType(), type.PieceSubType()),
              &type);
    auto name = BoardPieceContentManager::Instance()->GetTemplateName(type.PieceType(),
                                                                      type.PieceSubType());
    EXPECT_TRUE(names.insert(name).second) << type.DisplayName();
  }
  EXPECT_EQ(BoardPieceContentType::FromValue(1000), nullptr);
  EXPECT_EQ(BoardPieceContentType::FromValue(-1), nullptr);
}

TEST(BoardPieceContent, APieceWithoutAContentTypeIsLookedUpByKindOrLogged) {
  TestGame game;
  game.StartRoot();
  auto content = BoardPieceContentManager::Instance();
  LogLines log;
  EXPECT_NE(content->GetTemplateName({.Type = BoardPieceType::Cage}), "");
  EXPECT_EQ(content->GetTemplateName(LevelSketch::Piece("m3")), "");
  EXPECT_THAT(log.Take(),
              testing::ElementsAre("content type not found for: MultiLayeredBlocker | None"));
}

}  // namespace
