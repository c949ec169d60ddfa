#pragma once

// Shared by the tests of pieces that ask for colours.

#include <gmock/gmock.h>

#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Tests/Scripts/Board/TestBoard.h"

/// Hits the piece as a group of this colour beside it would, in a new turn.
inline void HitWithGroup(TestBoard& board, const Ref<BoardBaseObject>& piece,
                         BoardPieceColor color) {
  board.Step();
  piece->Matched(color, 0);
}

/// Hits a cell as a rocket would, in the running turn.
inline void HitWithBonus(TestBoard& board, int row, int column) {
  board.Manager()->BonusMatch(board.Grid().GetSlot(row, column), 0, false);
}

/// Empty if that part of the piece is hidden or has no picture.
inline std::string PictureOf(const Ref<BoardBaseObject>& piece, std::string_view part) {
  for (const auto& renderer : piece->Object()->GetAllBelow<SpriteRenderer>()) {
    if (renderer->Object()->Name() == part) return renderer->GetSprite().Key();
  }
  return {};
}

/// The delay with which the piece of this cell was counted; -1 if none was.
inline float DelayAt(const TestBoard& board, const Heard<CollectEvent>& heard, int row,
                     int column) {
  auto event = std::ranges::find_if(heard.events, [&](const CollectEvent& collected) {
    return Distance(collected.Position, board.Manager()->GetBoardPosition(row, column)) < 0.01f;
  });
  return event == heard.events.end() ? -1 : event->Delay;
}
