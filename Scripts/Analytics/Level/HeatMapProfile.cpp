#include "Scripts/Analytics/Level/HeatMapProfile.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/ObjectiveCounts.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"

namespace {

constexpr int MaxBlockerCount = 10, BitsPerCell = 16;
constexpr std::uint16_t SlotDisabledFlag = 0x8000;

bool IsBlocker(BoardPieceType type) { return type > BoardPieceType::MatchSix; }

}  // namespace

HeatMapProfile::HeatMapProfile(const Board& board, const ObjectiveCounts& objectives)
    : _heatMap(board.RowCount, std::vector(board.ColCount, SlotDisabledFlag)) {
  Slots slots = board.GetAllVisibleSlots();
  for (const Ref<Slot>& slot : slots) _heatMap[slot->Info.Row][slot->Info.Column] = 0;
  for (const Ref<BoardBaseObject>& piece : board.GetAllPieces()) {
    if (IsBlocker(piece->Info.Type)) Mark(*piece, piece->Info.Row, piece->Info.Column, objectives);
  }
  for (const Ref<Slot>& slot : slots) {
    if (auto behind = board.GetBehindBoardPiece(slot->Info.Row, slot->Info.Column))
      Mark(*behind, slot->Info.Row, slot->Info.Column, objectives);
  }
}

void HeatMapProfile::Mark(const BoardObject& object, int row, int column,
                          const ObjectiveCounts& objectives) {
  const std::string& name = object.Object()->Name();
  auto index = std::ranges::find(_blockers, name, &Blocker::Name) - _blockers.begin();
  if (index == std::ssize(_blockers))
    _blockers.push_back({name, objectives.Contains(object.GetObjectiveName())});
  if (index < BitsPerCell) _heatMap[row][column] |= 1 << index;
}

void HeatMapProfile::AddBlockers(ValueMap& params) const {
  for (int index = 0; index < std::min<int>(std::ssize(_blockers), MaxBlockerCount); ++index) {
    const Blocker& blocker = _blockers[index];
    params[Format("piece_{0}", index)] = WriteJson(
        ValueMap{{"Name", blocker.Name}, {"IsObjective", blocker.IsObjective}, {"Index", index}});
  }
}

void HeatMapProfile::AddHeatMap(ValueMap& params) const {
  for (int row = 0; row < std::ssize(_heatMap); ++row) {
    std::string cells;
    for (std::uint16_t cell : _heatMap[row])
      cells += Format(cells.empty() ? "{0:x4}" : ",{0:x4}", cell);
    params[Format("row_{0}", row)] = "[" + cells + "]";
  }
}
