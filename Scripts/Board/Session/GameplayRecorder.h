#pragma once

#include <string>

#include "Engine/Core/Counted.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/Directions.h"

struct LevelEvent;

/// Writes one attempt as a line of text: a header with time, level and seed, a short code for each
/// booster and each purchase of moves, and a footer with the outcome and the time.
///   2|1700000000||57|1|0|4711|PB1002B00010311K|1|1700000095
class GameplayRecorder : public Counted {
 public:
  struct Header {
    std::string version;
    int levelId = 0, levelDifficulty = 1, levelVersion = 0, randomSeed = 0;
  };

  void StartRecording(const Header& header);
  void StopRecording(bool isWinCondition);
  bool IsRecording() const { return _isRecording; }
  const std::string& CurrentRecordingString() const { return _currentRecordingString; }

  // Records only between start and stop.
  void RecordBooster(BoosterType type, BoardCoordinates cell);
  void RecordPrelevelBooster(BoosterType type);
  void RecordSwap(BoardCoordinates from, BoardCoordinates to);

 private:
  void HandleLevelEvents(const LevelEvent& msg);
  void Append(const std::string& code);

  std::string _currentRecordingString;
  bool _isRecording = false;
};
