#include "Scripts/Board/Pieces/Colors/ColorWheels.h"

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"

namespace ColorWheels {

namespace {

bool IsWheel(const Ref<BoardBaseObject>& piece) {
  return piece && (piece->Info.Type == BoardPieceType::ColorWheel ||
                   piece->Info.Type == BoardPieceType::TwoByTwoColorWheel);
}

}  // namespace

void Light(const Lamps& lamps, std::string_view name) {
  auto found = std::ranges::find_if(lamps, [&](const Ref<SceneObject>& lamp) {
    return lamp && lamp->Name().find(name) != std::string::npos;
  });
  if (found != lamps.end()) (*found)->SetActive(true);
}

void PutOut(const Lamps& lamps) {
  for (const Ref<SceneObject>& lamp : lamps) {
    if (lamp) lamp->SetActive(false);
  }
}

Task<> Wipe(const Board& board, BonusMatchUtils::CellDelay rings, float lockDuration) {
  Slots slots = board.GetAllVisibleSlots();
  std::erase_if(slots, [&](const Ref<Slot>& slot) { return IsWheel(board.GetPiece(*slot)); });
  return BonusMatchUtils::HitCells(
      {.slots = std::move(slots), .lockDuration = lockDuration, .delay = std::move(rings)});
}

}  // namespace ColorWheels
