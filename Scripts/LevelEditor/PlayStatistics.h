#pragma once

#include "Scripts/Board/Model/ObjectiveCounts.h"

struct CollectEvent;
struct LevelStatEvent;
struct MatchEvent;

/// The counters of one test play. A copy counts no further.
class PlayStatistics {
 public:
  PlayStatistics();

  void Reset() { *this = PlayStatistics(); }
  void StartTracking();
  void StopTracking();

  /// In unscaled seconds.
  float TotalPlayTime() const { return static_cast<float>(_playFinishTime - _playStartTime); }
  // Both are 0 for a play without moves.
  float BrokenPerTurn() const { return PerTurn(PiecesBroken); }
  float ObjectivesPerTurn() const { return PerTurn(TotalObjectivesCollected); }

  int TotalObjectivesCollected = 0, NumBonusCreated = 0, PiecesBroken = 0;
  // Filled when the play ends.
  bool Won = false;
  int MovesMade = 0, RemainingMoves = 0;
  ObjectiveCounts RemainingObjectives;

 private:
  float PerTurn(int count) const;
  void OnMatchResultEvent(const MatchEvent& event);
  void OnCollect(const CollectEvent& event);
  void OnLevelStatEvent(const LevelStatEvent& event);

  double _playStartTime = 0, _playFinishTime = 0;
};
