#pragma once

#include <map>
#include <optional>
#include <string>

#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/LevelEditor/PlayStatistics.h"

class AIPlayer;

/// The averages over the plays of one test run.
struct TestRunStatistics {
  void ProcessPlayStats(const PlayStatistics& play);

  int NumPlayed = 0, NumWins = 0;
  float AvgPlaytime = 0, AvgBonusCreated = 0, AvgObjectivePerTurn = 0, AvgBrokenPerTurn = 0;
  float AvgMovesRemainingAfterWin = 0;
  std::map<std::string, float> AverageObjectivesRemaining;  ///< after a loss
};

/// Measures test plays, and can have the automated player play a level many times.
class LevelTestManager : public SceneSingleton<LevelTestManager> {
  FIELDS(SceneSingleton<LevelTestManager>, ShouldUseAI, TotalRuns)

 public:
  LevelTestManager();
  ~LevelTestManager() override;

  /// Begins a new run with the same settings.
  void Reset();
  void RestartBoard();

  /// None while a person plays.
  Ref<::AIPlayer> AIPlayer() const;
  /// Creates the automated player for the game mode of the running session.
  void CreateAIPlayer();
  void DropAIPlayer();
  /// Seeds all three streams of random numbers with `Seed`. False if `Seed` is none.
  bool UseSeed() const;

  const TestRunStatistics& Run() const { return _run; }
  /// None until a play has ended.
  const std::optional<PlayStatistics>& LastPlayStats() const { return _lastPlayStats; }

  bool ShouldUseAI = false;  ///< until `TotalRuns` plays have ended
  int TotalRuns = 0;
  bool ShowStats = false;
  std::optional<int> Seed;  ///< of every play

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnLevelStatEvent(const LevelStatEvent& event);

  TestRunStatistics _run;
  PlayStatistics _currentPlayStats;
  std::optional<PlayStatistics> _lastPlayStats;
  Owner<::AIPlayer> _aiPlayer;
  Timer _restart;
};
