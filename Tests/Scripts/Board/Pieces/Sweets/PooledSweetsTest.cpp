#include <gmock/gmock.h>

#include "Tests/Scripts/Board/Pieces/Sweets/SweetsBoard.h"

namespace {

/// Each visible picture, with the place of its upper right corner.
Rows LookOf(const BoardBaseObject& piece) {
  Rows look;
  for (const Ref<SpriteRenderer>& picture : piece.Object()->GetAllBelow<SpriteRenderer>()) {
    if (!picture->IsActive() || picture->GetColor().a == 0) continue;
    Vector3 corner = picture->Object()->ToWorld({1, 1, 0});
    look.push_back(Format("{0} {1:0.##} {2:0.##}", picture->GetSprite().Key(), corner.x, corner.y));
  }
  return look;
}

void EndLife(TestBoard& board, BoardBaseObject& piece) {
  piece.DestroyPiece(0);
  board.StepUntil([&] { return !piece.IsActive(); });
}

TEST(PooledSweets, LookNewWhateverTheirLastLifeLeftThemIn) {
  const std::pair<const char*, int> tokensAndHits[] = {
      {"light", 1}, {"endless", 1}, {"souffle", 1},   {"fountain", 3}, {"slab", 3},
      {"bar:d", 2}, {"butter", 3},  {"macarons", 10}, {"waffle2:r", 1}};
  SweetsBoard board(SweetsBoard::Sketch({". . .", ". . ."}), false);
  for (auto [token, hits] : tokensAndHits) {
    SCOPED_TRACE(token);
    BoardPieceInfo record = PlacedAt(LevelSketch::Piece(token), SweetsBoard::Bottom + 1, 0);
    auto place = [&] {
      board.Manager()->ReplacePiece({.newPieceInfo = record});
      board.Step(2);
      return board.At(1, 0);
    };
    Ref<BoardBaseObject> piece = place();
    Rows fresh = LookOf(*piece);
    for (int hit = 0; hit < hits; ++hit) {
      piece->Matched(false, 0, false);
      board.StepSeconds(0.1);
    }
    ASSERT_NE(LookOf(*piece), fresh);
    EndLife(board, *piece);

    ASSERT_EQ(place(), piece);
    EXPECT_EQ(LookOf(*piece), fresh);
    EndLife(board, *piece);
  }
}

}  // namespace
