#pragma once

#include <string>
#include <vector>

class Board;

/// A board as text, one token a cell:
///   B R Y O G P  plain pieces      .   an empty cell    #   no cell      ~  an invisible cell
///   -- ||        rockets           oo  bomb             *R  colour bonus *6 a `MatchSix`
///   k2           layered blocker   m2  a movable one    @   collectible
///   [R]1         under a cage      R/2 over a wrapper
/// Any other piece stands under its name.
namespace BoardTokens {

std::string OfCell(const Board& board, int row, int column);
std::vector<std::string> OfRow(const Board& board, int row);

}  // namespace BoardTokens
