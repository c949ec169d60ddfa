#include "Scripts/LevelFlow/Win/PostLevelWinModule_Board.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelFlow/Rewards/TweenMovesToCoins.h"
#include "Scripts/LevelFlow/Rewards/TweenMovesToMoves.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(PostLevelWinModule_Board)

namespace {

constexpr double SecondsBeforeCoinCounter = 0.25, SecondsOfClearedBoard = 1;

bool DoMovesCountInStreakLeague() {
  auto league = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  return IsFeatureOn(FeatureGates::FeatureType::INFINITE_STREAK_LEAGUE_EVENT) && league &&
         league->CurrentEvent() && league->IsEventActive() &&
         PlayerEventData::GetEventData(league->CurrentEvent()->Id).qualificationRewardClaimed;
}

}  // namespace

void PostLevelWinModule_Board::Init(std::function<void()> onComplete) {
  CanSkip.SetValue(true);
  Ref<ScrimController> scrim = ScrimController::Instance();
  _display = UIManager::Instance()->BoardHUD();
  if (_display) {
    _display->SetPostLevelCoinsCount(PostLevelWinManager::Instance().CurrencyRewardAmount);
    scrim->AddSceneObjectToActiveScrimLayer(_display->InfoBar());
  }
  scrim->AddSceneObjectToActiveScrimLayer(_logoBanner);
  PostLevelWinModule::Init(std::move(onComplete));
}

void PostLevelWinModule_Board::Run() {
  AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(AudioIdentifier::WIN_MUSIC);
  PostLevelWinManager::Instance().PostLevelWinAnalytics(WinModule::fanfare, WinAction::show);
  _animator->SetTrigger("Start");
}

void PostLevelWinModule_Board::StateBehaviorOnEnter(const std::string& stateName, Animator&) {
  if (IsSkipping.Value()) return;
  if (stateName == "BW_Logo_Enter") StartRoutine(&PostLevelWinModule_Board::SwapObjectivesForCoins);
  if (stateName == "BW_Logo_Hold") CountMoves();
  if (stateName == "Exit") ClearBoard();
}

bool PostLevelWinModule_Board::HasMovesToCount() const {
  return _display && PostLevelWinManager::Instance().CurrencyBonusAmount > 0 &&
         !MetaGameModeUtils::IsLadderEventOnScene();
}

Task<> PostLevelWinModule_Board::SwapObjectivesForCoins() {
  co_await Seconds(SecondsBeforeCoinCounter);
  if (HasMovesToCount()) _display->SwapToPostLevelWinCoins();
}

void PostLevelWinModule_Board::CountMoves() {
  auto goOn = Bind([this] { _animator->SetTrigger("CoinTweenFinished"); });
  if (!HasMovesToCount() || !_display->MovesToCoins) return goOn();
  _display->MovesToCoins->onComplete = goOn;
  _display->MovesToCoins->Tween();
  if (_display->MovesForISL && DoMovesCountInStreakLeague()) _display->MovesForISL->Tween();
}

void PostLevelWinModule_Board::CancelFlights() {
  if (!_display) return;
  if (_display->MovesToCoins) _display->MovesToCoins->CancelTween();
  if (_display->MovesForISL) _display->MovesForISL->CancelTween();
}

void PostLevelWinModule_Board::ClearBoard() {
  isScrimOff = true;
  ScrimController::Instance()->SetScrimImageState(ScrimController::ScrimImageState::Off);
  Explode();
}

void PostLevelWinModule_Board::Explode() {
  if (std::exchange(explosionStarted, true)) return;
  if (const Ref<SceneObject>& burst = GetTransitionEffect())
    burst->Get<Animator>()->SetTrigger("Burst");
  PostLevelWinManager::Instance().ExplodeBoardPiecesAction();
}

Task<> PostLevelWinModule_Board::FinishedLevelSuccess() {
  co_await Seconds(SecondsOfClearedBoard);
  PutDown();
  if (std::exchange(isScrimOff, false))
    ScrimController::Instance()->SetScrimImageState(ScrimController::ScrimImageState::On);
  Finish();
}

void PostLevelWinModule_Board::TrySkip() {
  if (!AcceptsSkip()) return;
  PostLevelWinModule::TrySkip();
  CancelFlights();
  _animator->Play("BW_Logo_Exit", 0, 1);
  PostLevelWinManager& win = PostLevelWinManager::Instance();
  win.SkipBoardAction();
  Explode();
  win.PostLevelWinAnalytics(WinModule::fanfare, WinAction::skip);
}

void PostLevelWinModule_Board::OnDeactivated() {
  CancelFlights();
  PutDown();
}

void PostLevelWinModule_Board::PutDown() {
  if (!ScrimController::Exists()) return;
  Ref<ScrimController> scrim = ScrimController::Instance();
  if (_display) scrim->RemoveSceneObjectFromScrim(_display->InfoBar());
  if (_logoBanner) scrim->RemoveSceneObjectFromScrim(_logoBanner);
}
