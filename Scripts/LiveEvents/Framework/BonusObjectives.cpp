#include "Scripts/LiveEvents/Framework/BonusObjectives.h"

#include <algorithm>

#include "Scripts/Board/Model/PieceKinds.h"

namespace BonusObjectives {
namespace {

constexpr struct {
  BoardPieceType type;
  const char* objective;
} Rows[] = {{BoardPieceType::HMatchFour, "MATCH_FOUR_PIECE"},
            {BoardPieceType::VMatchFour, "MATCH_FOUR_PIECE"},
            {BoardPieceType::MatchL, "MATCH_L_PIECE"},
            {BoardPieceType::MatchFive, "MATCH_FIVE_PIECE"}};

}  // namespace

std::string NameOf(BoardPieceType type) {
  for (const auto& row : Rows) {
    if (row.type == type) return row.objective;
  }
  return "";
}

bool IsBonus(const std::string& objective) {
  return std::ranges::any_of(Rows, [&](const auto& row) { return row.objective == objective; });
}

}  // namespace BonusObjectives
