#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Modes/InMode.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentPopups.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Quests/Tutorials/FtueCommand.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/UI/Framework/UIManager.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {
namespace {

bool AreAllLevelsCompleted() {
  return PlayerPersistenceManager::Exists() && ThePlayer().AllLevelsCompleted();
}

template <class T>
void OpenEndOfContentPopup(const std::function<void(bool)>& onSuccess) {
  UIManager::Instance()->OpenPopup<T>([onSuccess](Ref<T> popup) {
    if (popup) popup->Init();
    if (onSuccess) onSuccess(static_cast<bool>(popup));
  });
}

}  // namespace

void OnPlayButton(std::function<void(bool)> onSuccess) {
  using enum FeatureGates::FeatureType;
  Ref<GameManager> root = GameManager::Instance();
  if (AreAllLevelsCompleted() && IsIn(DEFAULT)) {
    return !IsFeatureOn(LEAGUE_NEW_FTUE)
               ? OpenEndOfContentPopup<EndOfContentPopupController>(onSuccess)
               : OpenEndOfContentPopup<EndOfContentPopupControllerV2>(onSuccess);
  }
  if (IsIn(LEAGUE) && root->IsOffline()) {
    root->OpenOnlineRequiredPopup();
    if (onSuccess) onSuccess(false);
    return;
  }
  int levelId = IsIn(LEAGUE) ? PlayerEventManager::Get<LeagueEventManager>()->GetCurrentEventLevel()
                             : ThePlayer().NextIncompleteLevelId();
  if (levelId == -1) {  // the league has none now
    if (onSuccess) onSuccess(false);
    return;
  }
  PreLevelPopupController::OpenPopup(levelId, CurrentMode(),
                                     [onSuccess](Ref<PreLevelPopupController> popup) {
                                       if (onSuccess) onSuccess(static_cast<bool>(popup));
                                     });
}

void LoadBoardScene(int levelId) {
  if (IsIn(LEAGUE)) {
    Ref<LeagueEventManager> league = PlayerEventManager::Get<LeagueEventManager>();
    levelId = league->GetCurrentEventLevel();
    if (levelId == -1) return league->OpenLeagueEndedPopup({});
  }
  LevelInfo& level = ThePlayer().LastPlayedLevel();
  level.LevelId = levelId;
  level.Success = false;
  level.MetaGameMode = CurrentMode();
  // An earlier level's bonus must not reach other modes.
  level.HotStreakTierBonus =
      IsIn(HOT_STREAK) ? PlayerEventManager::Get<HotStreakEventManager>()->GetHotStreakTierBonus()
                       : std::nullopt;
  GameSceneManager::Instance()->LoadScene(SceneType::BoardScene);
}

/// In other modes, live events handle the win.
void HandleLevelSuccessInCurrentGameMode(BoardSessionManager& currentSession,
                                         BoardManager& boardManager,
                                         std::function<void()> onComplete) {
  if (!IsIn(DEFAULT)) return;
  int levelId = currentSession.LevelId();
  BoosterType booster = ThePlayer().LastPlayedLevel().FTUEBooster;
  Ref<FTUEManager> tutorials = FTUEManager::Instance();
  if (tutorials->InFtueSequence() || booster != BoosterType::INVALID)
    tutorials->FinishFtue(levelId, true, booster);
  CommandQueue::Instance().AddCommand(Make<LevelSuccessFtueCommand>(levelId));
  ThePlayer().HandleLevelSuccess(levelId, boardManager.CurrentRecording(),
                                 currentSession.MovesRemaining(), 0, std::move(onComplete));
}

void MarkBoosterFTUECompleteForMetaGameMode(BoosterType boosterType) {
  if (!IsIn(Ladders)) return;
  std::string tutorial = FTUEManager::GetExplicitFtueByBoosterType(boosterType);
  if (!tutorial.empty() && !IsFtueCompleted(tutorial))
    ThePlayer().RequestCompleteFTUE(tutorial, true);
}

}  // namespace MetaGameModeUtils
