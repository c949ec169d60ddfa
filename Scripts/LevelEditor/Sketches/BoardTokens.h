#pragma once

#include <string>
#include <vector>

class Board;

/// Writes a running board like a sketch, one token per cell, with the layers that are left.
namespace BoardTokens {

std::string OfCell(const Board& board, int row, int column);
std::vector<std::string> OfRow(const Board& board, int row);

}  // namespace BoardTokens
