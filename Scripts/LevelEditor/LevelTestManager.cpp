#include "Scripts/LevelEditor/LevelTestManager.h"

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/AIPlayer.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

REGISTER(LevelTestManager)

namespace {

constexpr double RestartDelay = 1.5;

void UpdateAverage(float& average, float nextValue, int numEntries) {
  average = (numEntries * average + nextValue) / (numEntries + 1);
}

}  // namespace

void TestRunStatistics::ProcessPlayStats(const PlayStatistics& play) {
  if (play.Won) {
    UpdateAverage(AvgMovesRemainingAfterWin, play.RemainingMoves, NumWins++);
  } else {
    for (const auto& [id, count] : play.RemainingObjectives)
      UpdateAverage(AverageObjectivesRemaining[id], count, NumPlayed - NumWins);
  }
  UpdateAverage(AvgBrokenPerTurn, play.BrokenPerTurn(), NumPlayed);
  UpdateAverage(AvgObjectivePerTurn, play.ObjectivesPerTurn(), NumPlayed);
  UpdateAverage(AvgPlaytime, play.TotalPlayTime(), NumPlayed);
  UpdateAverage(AvgBonusCreated, play.NumBonusCreated, NumPlayed);
  ++NumPlayed;
}

LevelTestManager::LevelTestManager() = default;
LevelTestManager::~LevelTestManager() = default;

void LevelTestManager::OnCreated() {
  _currentPlayStats.StartTracking();  // first, so that it sees the end of a play before this does
  Events::AddListener(this, &LevelTestManager::OnLevelStatEvent);
}

void LevelTestManager::OnDestroyed() {
  _currentPlayStats.StopTracking();
  SceneSingleton::OnDestroyed();
}

void LevelTestManager::Reset() {
  _run = {};
  _currentPlayStats.Reset();
  _lastPlayStats.reset();
  _restart.Cancel();
  DropAIPlayer();
  ShowStats = false;
}

void LevelTestManager::RestartBoard() {
  _restart.Cancel();
  BoardManager::Instance()->RestartBoard();
}

Ref<AIPlayer> LevelTestManager::AIPlayer() const { return _aiPlayer; }

void LevelTestManager::CreateAIPlayer() {
  _aiPlayer = ::AIPlayer::Create(*BoardManager::Instance()->CurrentSession());
}

void LevelTestManager::DropAIPlayer() { _aiPlayer.Reset(); }

bool LevelTestManager::UseSeed() const {
  if (!Seed) return false;
  RandomNumberManager::Instance().Init(true, *Seed, *Seed);
  Chance::Seed(*Seed);  // last, because new streams take numbers from it
  return true;
}

void LevelTestManager::OnLevelStatEvent(const LevelStatEvent& event) {
  if (event.Type == LevelStatEvent::EventType::Start) return;
  _run.ProcessPlayStats(_currentPlayStats);
  _lastPlayStats = _currentPlayStats;
  _currentPlayStats.Reset();
  if (_run.NumPlayed >= TotalRuns) {
    ShouldUseAI = false;
    DropAIPlayer();
    ShowStats = true;
  }
  if (ShouldUseAI && LevelEditorManager::IsEditMode)
    _restart = Timers::After(RestartDelay, Bind([this] { RestartBoard(); }));
}
