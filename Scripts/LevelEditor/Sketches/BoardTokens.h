#pragma once

#include <string>
#include <vector>

class Board;

/// A running board as a sketch would draw it, one token a cell, with the layers that are left.
namespace BoardTokens {

std::string OfCell(const Board& board, int row, int column);
std::vector<std::string> OfRow(const Board& board, int row);

}  // namespace BoardTokens
