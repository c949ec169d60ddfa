#include "Scripts/Board/Model/Levels/DynamicTuningSystem.h"

#include "Scripts/Analytics/Level/TuningAnalytics.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

namespace {

Ref<Board> PlayedBoard() {
  return BoardManager::Exists() ? BoardManager::Instance()->CurrentBoard() : nullptr;
}

bool Holds(const Board& board, BoardPieceType kind) {
  return !board.FindAllVisiblePieces(kind).empty();
}

}  // namespace

DynamicTuningSystem::DynamicTuningSystem(const LevelCurve& curve,
                                         const BoardSessionManager& session,
                                         const SingleLevelProfile& level)
    : _currentSession(session) {
  const auto& config = ExperimentManager::Instance().DynamicTuningConfig();
  if (!config) return;
  _tuning.emplace(*config, curve, level.FirstBoard().ColorWeights,
                  [this](const ColorTuning::Change& change) { Apply(change); });
  _firstTunedAttempt = config->FirstAttemptIntervene ? 1 : 2;
  Events::AddListener(this, &DynamicTuningSystem::OnSessionEvent);
  AnalyticsManager::RecordDLTConfig(*config);
}

void DynamicTuningSystem::OnMovesMade(int currentMovesLeft) {
  if (_tuning) _tuning->OnMovesMade(ProgressAt(currentMovesLeft));
}

void DynamicTuningSystem::OnSessionEvent(const SessionEvent& event) {
  if (event.EventType == SessionEvent::SessionEventType::AddMove)
    _tuning->OnMovesAdded(ProgressAt(event.AddedMoves));
}

ColorTuning::Progress DynamicTuningSystem::ProgressAt(int movesLeft) const {
  using enum BoardPieceType;
  Ref<Board> board = PlayedBoard();
  return {
      .movesLeft = movesLeft,
      .objectivesLeft = _currentSession.TotalTargets(),
      .hasPlusMovesBlocker = board && Holds(*board, PlusMovesBlocker),
      .hasColorWheel = board && (Holds(*board, ColorWheel) || Holds(*board, TwoByTwoColorWheel))};
}

void DynamicTuningSystem::Apply(const ColorTuning::Change& change) const {
  if (Ref<Board> board = PlayedBoard()) board->SetColorProb(change.colorWeights);
  AnalyticsManager::RecordDLTColorWeightsAdjustment(
      CurrentLevelAttemptId(), change.interventionLevel, _currentSession.MovesMade(),
      _firstTunedAttempt, change.colorWeights, change.stage);
}
