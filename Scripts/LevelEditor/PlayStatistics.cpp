#include "Scripts/LevelEditor/PlayStatistics.h"

#include "Engine/Time/Clock.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace {

struct Yield {
  int pieces = 0, bonuses = 0;
};

Yield YieldOf(MatchEvent::Type kind) {
  using enum MatchEvent::Type;
  switch (kind) {
    case Destroy:
    case LayerRemoval:
    case RegularBlocker:
      return {1, 0};
    case Match3:
      return {3, 0};
    case Match4:
      return {4, 1};
    case MatchL:
    case Match5:
      return {5, 1};
    case Match6:
      return {6, 1};
    default:
      return {};
  }
}

Ref<BoardSessionManager> Session() { return BoardManager::Instance()->CurrentSession(); }

}  // namespace

PlayStatistics::PlayStatistics() : _playStartTime(Clock::Unscaled()) {}

void PlayStatistics::StartTracking() {
  Events::AddListener(this, &PlayStatistics::OnMatchResultEvent);
  Events::AddListener(this, &PlayStatistics::OnLevelStatEvent);
  Events::AddListener(this, &PlayStatistics::OnCollect);
}

void PlayStatistics::StopTracking() {
  Events::RemoveListener(this, &PlayStatistics::OnMatchResultEvent);
  Events::RemoveListener(this, &PlayStatistics::OnLevelStatEvent);
  Events::RemoveListener(this, &PlayStatistics::OnCollect);
}

float PlayStatistics::PerTurn(int count) const {
  return MovesMade > 0 ? static_cast<float>(count) / static_cast<float>(MovesMade) : 0;
}

void PlayStatistics::OnMatchResultEvent(const MatchEvent& event) {
  Yield yield = YieldOf(event.EventType);
  PiecesBroken += yield.pieces;
  NumBonusCreated += yield.bonuses;
}

/// Called before the session's listener, so the count has not fallen yet.
void PlayStatistics::OnCollect(const CollectEvent& event) {
  if (Session() && Session()->TotalTargets().CountOf(event.Name) > 0) ++TotalObjectivesCollected;
}

void PlayStatistics::OnLevelStatEvent(const LevelStatEvent& event) {
  if (event.Type == LevelStatEvent::EventType::Start) {
    _playStartTime = Clock::Unscaled();
    return;
  }
  Ref<BoardSessionManager> session = Session();
  _playFinishTime = Clock::Unscaled();
  Won = event.Type == LevelStatEvent::EventType::Win;
  MovesMade = session->MovesMade();
  RemainingMoves = session->Moves();
  RemainingObjectives = session->TotalTargets();
}
