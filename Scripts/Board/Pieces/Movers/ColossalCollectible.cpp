#include "Scripts/Board/Pieces/Movers/ColossalCollectible.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/Collector.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Figures/SkeletonAnimatedBoardObject.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"

REGISTER(ColossalCollectible)

namespace {

constexpr const char* Anticipation = "Colossal_Anticipation";

}  // namespace

void ColossalCollectible::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  MultiPartBlocker::Init(std::move(board), info, placeholder);
  if (IsAboveCollector())
    _gingerbreadMan->Init(this, {Anticipation});
  else
    _gingerbreadMan->Init(this, {"Colossal_Idle_01", "Colossal_Idle_02"});
}

Task<> ColossalCollectible::Matched(bool isAdjacentMatch, float visualDelay,
                                    bool matchedByBooster) {
  return DoneTask();
}

void ColossalCollectible::OnReachSlot(Ref<Slot> slot) {
  MultiPartBlocker::OnReachSlot(std::move(slot));
  if (!IsAboveCollector()) return;
  _gingerbreadMan->SetIdleAnimations({Anticipation});
  _gingerbreadMan->PlayAnimation(Anticipation);
}

bool ColossalCollectible::IsAboveCollector() const {
  return GameBoard && GameBoard->GetCollector(Info.Row - 2, Info.Column);
}

void ColossalCollectible::OnTapRelease() {
  SkeletonAnimatedBoardObject::Exclaim();
  _gingerbreadMan->PlayAnimation("Colossal_Tap");
}

Task<> ColossalCollectible::Collected(int indexOfCollected, int totalCollected) {
  constexpr float countDelay = 0.3f;
  co_await BonusMatchEffect();
  Events::Raise(MatchEvent{.EventType = MatchEvent::Type::Collect});
  RaiseCollect({.Delay = countDelay,
                .IndexOfMultipleEvents = indexOfCollected,
                .TotalEvents = totalCollected});
  BoardPieceUtilities::LockSlots(OccupiedSlots,
                                 _bonusMatchStartDelay);  // the figure still crouches there
  DestroyPiece(0);
}

Task<> ColossalCollectible::BonusMatchEffect() {
  Slots line = GameBoard->GetSlotLine(Info.Row + 1, Info.Column, Direction::Up);
  auto passes = [this](std::size_t cell) {
    return _bonusMatchStartDelay + _bonusMatchDelayPerSlot * static_cast<float>(cell);
  };
  for (std::size_t i = 0; i < line.size(); ++i) {
    line[i]->LockSlot(passes(line.size()));
    co_await BoardManager::Instance()->BonusMatch(line[i], passes(i), false);
  }
}
