#include "Scripts/Board/Session/GameplayRecorder.h"

#include "Engine/Core/Format.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Session/BoardEvents.h"

namespace {

constexpr int FormatVersion = 2;

std::int64_t SecondsSince1970() { return Clock::Utc() / 1000; }
std::string CodeOf(BoosterType type) { return Format("B{0:0000}", static_cast<int>(type)); }
std::string CodeOf(BoardCoordinates cell) { return Format("{0:00}{1:00}", cell.row, cell.column); }

}  // namespace

void GameplayRecorder::StartRecording(const Header& header) {
  _isRecording = true;
  _currentRecordingString =
      Format("{0}|{1}|{2}|{3}|{4}|{5}|{6}|", FormatVersion, SecondsSince1970(), header.version,
             header.levelId, header.levelDifficulty, header.levelVersion, header.randomSeed);
  Events::AddListener(this, &GameplayRecorder::HandleLevelEvents);
}

void GameplayRecorder::StopRecording(bool isWinCondition) {
  Append(Format("|{0}|{1}", isWinCondition ? 1 : 0, SecondsSince1970()));
  _isRecording = false;
  Events::RemoveListener(this, &GameplayRecorder::HandleLevelEvents);
}

void GameplayRecorder::RecordBooster(BoosterType type, BoardCoordinates cell) {
  Append(CodeOf(type) + CodeOf(cell));
}

void GameplayRecorder::RecordPrelevelBooster(BoosterType type) { Append("P" + CodeOf(type)); }

void GameplayRecorder::RecordSwap(BoardCoordinates from, BoardCoordinates to) {
  if (from.row != to.row)
    Append((to.row < from.row ? "U" : "D") + CodeOf(to));
  else if (from.column != to.column)
    Append((to.column < from.column ? "R" : "L") + CodeOf(to));
  else if (_isRecording)
    DebugLog::LogError("Cannot determine the swap direction to record the move.");
}

void GameplayRecorder::HandleLevelEvents(const LevelEvent& msg) {
  if (msg.Type == LevelEvent::EventType::MovePurchased) Append("K");
}

void GameplayRecorder::Append(const std::string& code) {
  if (_isRecording) _currentRecordingString += code;
}
