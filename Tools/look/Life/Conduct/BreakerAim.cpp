#include "Tools/look/Life/Conduct/BreakerAim.h"

#include <utility>

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/ObjectiveCounts.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Boosters/BoosterButtonComponent.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/Players/BoardAppraisal.h"
#include "Scripts/LevelEditor/Players/MoveForecast.h"
#include "Tools/look/Life/Conduct/Judgement.h"

namespace {

constexpr int LastMoves = 2;
constexpr float WorthOfOnePiece = 1;

/// Breakers wait while there are more moves than pieces to clear.
bool IsTimeForBreakers(const BoardSessionManager& session) {
  return session.Moves() <= LastMoves && Judgement::IsAllButWon() &&
         session.TotalTargets().Total() >= session.Moves();
}

/// Forecasts how much of the goals alone a breaker clears.
class GoalForecast {
 public:
  GoalForecast(const Board& board, const ObjectiveCounts& goals)
      : _withGoals(board, goals), _withoutGoals(board, _noGoals) {}

  float Of(BoosterType kind, BoardCoordinates cell) const {
    return MoveForecast(_withGoals).OfBreaker(kind, cell) -
           MoveForecast(_withoutGoals).OfBreaker(kind, cell);
  }

 private:
  const ObjectiveCounts _noGoals;
  BoardAppraisal _withGoals, _withoutGoals;
};

/// The breakers that the player owns, with their buttons.
std::vector<std::pair<Handle, Owner<Booster>>> BreakersIn(const std::vector<Handle>& handles) {
  std::vector<std::pair<Handle, Owner<Booster>>> breakers;
  for (const Handle& handle : handles) {
    auto button = handle.object->Get<BoosterButtonComponent>();
    if (!button) continue;
    BoosterType kind = button->BoosterButtonType();
    if (ThePlayer().GetItemBalance(ToText(kind)) > 0)
      breakers.emplace_back(handle, Booster::Create(kind));
  }
  return breakers;
}

}  // namespace

std::optional<BreakerAim> BreakerAim::Find(const std::vector<Handle>& handles) {
  const Board& board = *BoardManager::Instance()->CurrentBoard();
  const BoardSessionManager& session = *BoardManager::Instance()->CurrentSession();
  if (!IsTimeForBreakers(session)) return {};
  const GoalForecast forecast(board, session.TotalTargets());
  std::optional<BreakerAim> best;
  float most = WorthOfOnePiece;
  for (const auto& [button, breaker] : BreakersIn(handles)) {
    for (const Ref<Slot>& slot : board.GetAllVisibleSlots()) {
      Ref<BoardBaseObject> piece = board.GetPiece(*slot);
      if (!piece || !breaker->AffectedByBooster(*piece)) continue;
      BoardCoordinates cell{slot->Info.Row, slot->Info.Column};
      float worth = forecast.Of(breaker->Type(), cell);
      if (worth <= most) continue;
      most = worth;
      best = {button, cell};
    }
  }
  return best;
}
