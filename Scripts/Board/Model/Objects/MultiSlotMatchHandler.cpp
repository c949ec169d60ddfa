#include "Scripts/Board/Model/Objects/MultiSlotMatchHandler.h"

#include <utility>

#include "Scripts/Board/Model/Slot.h"

MultiSlotMatchHandler::MultiSlotMatchHandler(const Slots& occupiedSlots) {
  for (const Ref<Slot>& slot : occupiedSlots)
    _matchComponents.emplace_back(slot->Info.Row, slot->Info.Column);
}

bool MultiSlotMatchHandler::Matched(int row, int column) {
  MatchComponent* cell = Find(row, column);
  if (!cell || !cell->CanMatch()) return false;
  cell->matchedForThisTurn = true;
  ++cell->MatchCount;
  return true;
}

bool MultiSlotMatchHandler::CanMatchAtSlot(int row, int column) const {
  const MatchComponent* cell = Find(row, column);
  return cell && cell->CanMatch();
}

void MultiSlotMatchHandler::EnableMatches(int row, int column, bool enable) {
  if (MatchComponent* cell = Find(row, column)) cell->enabledMatches = enable;
}

int MultiSlotMatchHandler::GetMatchCount(int row, int column) const {
  const MatchComponent* cell = Find(row, column);
  return cell ? cell->MatchCount : 0;
}

int MultiSlotMatchHandler::GetTotalMatchCount() const {
  int total = 0;
  for (const MatchComponent& cell : _matchComponents) total += cell.MatchCount;
  return total;
}

void MultiSlotMatchHandler::OnMatchingTurnEnd() {
  for (MatchComponent& cell : _matchComponents) cell.matchedForThisTurn = false;
}

const MultiSlotMatchHandler::MatchComponent* MultiSlotMatchHandler::Find(int row,
                                                                         int column) const {
  for (const MatchComponent& cell : _matchComponents) {
    if (cell.Row == row && cell.Column == column) return &cell;
  }
  return nullptr;
}

MultiSlotMatchHandler::MatchComponent* MultiSlotMatchHandler::Find(int row, int column) {
  return const_cast<MatchComponent*>(std::as_const(*this).Find(row, column));
}
