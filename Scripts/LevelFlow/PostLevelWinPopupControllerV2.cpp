#include "Scripts/LevelFlow/PostLevelWinPopupControllerV2.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/LevelFlow/PostLevelWinManager.h"
#include "Scripts/LevelFlow/PreLevelPopupController.h"
#include "Scripts/LevelFlow/Rewards/TweenMovesToCoins.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(PostLevelWinPopupControllerV2)

namespace {

using enum PostLevelWinAnalyticsEvent::Module;
using Action = PostLevelWinAnalyticsEvent::Action;

constexpr float SecondsBeforeCoins = 0.25f, SecondsBeforeFlights = 0.45f, SecondsToEnjoy = 0.6f;
constexpr float FanfareFadeSeconds = 0.12f;

PostLevelWinManager& Win() { return PostLevelWinManager::Instance(); }

}  // namespace

void PostLevelWinPopupControllerV2::Init() {
  Clock::SetScale(1);
  PopupController::Init();
  _display = UIManager::Instance()->BoardHUD();
  if (_display) {
    _display->SetPostLevelCoinsCount(Win().CurrencyRewardAmount);
    ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(_display->InfoBar());
  }
  AudioManager::Instance()->GlobalMusicPlayer()->Play(AudioIdentifier::WIN_MUSIC, false);
  Win().PostLevelWinAnalytics(fanfare, Action::show);
  _fanfareRoutine = StartRoutine(&PostLevelWinPopupControllerV2::PlayFanfare);
}

Task<> PostLevelWinPopupControllerV2::PlayFanfare() {
  bool hasBonus =
      _display && Win().CurrencyBonusAmount > 0 && !MetaGameModeUtils::IsLadderEventOnScene();
  co_await Seconds(SecondsBeforeCoins);
  if (hasBonus) _display->SwapToPostLevelWinCoins();
  co_await Seconds(SecondsBeforeFlights);
  if (hasBonus) {
    Answer<bool> landed;
    _display->MovesToCoins->onComplete = std::bind_front(Completion<bool>(landed), true);
    _display->MovesToCoins->Tween();
    co_await landed;
  }
  co_await Seconds(SecondsToEnjoy);
  ExplodeBoard();
}

void PostLevelWinPopupControllerV2::ExplodeBoard() {
  if (!std::exchange(_explosionStarted, true)) Win().ExplodeBoardPiecesAction();
}

void PostLevelWinPopupControllerV2::TapSkipCurrentModule() {
  if (_isRewardShown) return;
  _fanfareRoutine.Stop();
  Win().PostLevelWinAnalytics(fanfare, Action::skip);
  Win().SkipBoardAction();
  ExplodeBoard();
  FinishedLevelSuccess();
}

void PostLevelWinPopupControllerV2::FinishedLevelSuccess() {
  if (IsClosing() || std::exchange(_isRewardShown, true)) return;
  if (_display) ScrimController::Instance()->RemoveSceneObjectFromScrim(_display->InfoBar());
  _header->SetText(LevelTitle(Win().LevelId));
  _coinsText->SetText(Format("+{0}", Win().CurrencyTotalAmount()));
  Motions::FadeTo(_fanfare, 0, FanfareFadeSeconds).OnEnd([this] { _fanfare->SetActive(false); });
  _reward->SetActive(true);
  Win().PostLevelWinAnalytics(rewards, Action::show);
}

void PostLevelWinPopupControllerV2::OnPlayButtonPressed() {
  if (PlayerPersistenceManager::Instance()->AllLevelsCompleted()) return OnCancel();
  MetaGameModeUtils::OnPlayButton(Bind([this](bool isOpen) {
    if (!isOpen) return;
    Win().PostLevelWinAnalytics(rewards, Action::next_level_open);
    _reward->SetActive(false);
    StartRoutine(&PostLevelWinPopupControllerV2::CloseAfterPreLevelPopup);
  }));
}

Task<> PostLevelWinPopupControllerV2::CloseAfterPreLevelPopup() {
  co_await Until([] { return !UIManager::Instance()->IsPopupActive<PreLevelPopupController>(); });
  OnCancel();
}

void PostLevelWinPopupControllerV2::HandleBackSoftButton() {
  if (_isRewardShown)
    OnCancel();
  else
    TapSkipCurrentModule();
}

void PostLevelWinPopupControllerV2::OnCancel() {
  // Under a cover the player is on the way already, to the next level or to the map.
  bool isOnTheWay = GameCanvas::Instance()->TransitionScreen()->IsOn();
  ClosePopup([isOnTheWay] {
    if (!isOnTheWay && BoardManager::Exists()) {
      BoardManager::Instance()->QuitBoard(false);
      Win().PostLevelWinAnalytics(rewards, Action::exit);
    }
    Win().Reset();
  });
}
