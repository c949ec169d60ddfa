#include "Scripts/Board/Pieces/Sweets/LighthouseBlocker.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/Effects/Pieces/BoardIdlers.h"

REGISTER(LighthouseBlocker)

namespace {

/// In the last second of the burst only sparks are left: the cell is free, and the piece counts.
constexpr float AfterglowSeconds = 1;

}  // namespace

void LighthouseBlocker::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  BoardBaseObject::Init(std::move(board), info, placeholder);
  randomIdle->EnableRandomTrigger(true);
  IsOn = false;
}

Task<> LighthouseBlocker::Matched(bool, float visualDelay, bool) {
  if (std::exchange(IsOn, true)) return DoneTask();
  randomIdle->EnableRandomTrigger(false);
  PlayStages({.delay = visualDelay});
  return RegisterLighthouseOn(visualDelay);
}

Task<> LighthouseBlocker::RegisterLighthouseOn(float delay) {
  auto lighthouses = GameBoard->GetPieces<LighthouseBlocker>();
  if (!std::ranges::all_of(lighthouses, &LighthouseBlocker::IsOn)) co_return;
  for (const Ref<LighthouseBlocker>& lighthouse : lighthouses)
    co_await lighthouse->CollectBlocker(delay);
}

Task<> LighthouseBlocker::CollectBlocker(float delay) {
  Events::Raise(MatchEvent{.EventType = MatchEvent::Type::RegularBlocker});
  float effectDuration = VFXManager::Instance()->InitLighthousesBurst(delay, _animator);
  BoardPieceUtilities::LockSlots(OccupiedSlots, effectDuration - AfterglowSeconds);
  co_await BoardBaseObject::Matched(false, effectDuration, false);
  RaiseCollectionEvent(effectDuration - AfterglowSeconds);
}
