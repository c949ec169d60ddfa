#include "Scripts/LiveEvents/StreakLeague/AfterLevel/PostLevelWinModule_InfiniteStreakLeague.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/BeanMachine.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueBeanTween.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueMultiplierTween.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueScoreCounter.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Tweens/TweenHelpers.h"

REGISTER(PostLevelWinModule_InfiniteStreakLeague)

namespace {

constexpr std::int64_t LeastMillisecondsLeft = 2000;  // or the beans come too late to count
const Vector3 OneUp{0, 1, 0};

Ref<InfiniteStreakLeagueEventManager> League() {
  return PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
}

int RemainingMoves() {
  const auto& win = PostLevelWinManager::Instance().InfiniteStreakInfo;
  return win ? win->RemainingMovesAmount : 0;
}

}  // namespace

auto PostLevelWinModule_InfiniteStreakLeague::ModeOfWin() const -> Mode {
  Ref<InfiniteStreakLeagueEventManager> league = League();
  if (MetaGameModeUtils::IsLadderEventOnScene() || !league || !league->CurrentEvent())
    return Mode::NONE;
  const InfiniteStreakLeagueEventConfig& event = *league->CurrentEvent();
  bool isOver =
      PlayerClockManager::TimeLeftUntil(event.EndTimeUtc).milliseconds < LeastMillisecondsLeft;
  if (!event.IsRunning() || isOver || !league->IsQualifiedForEvent()) return Mode::NONE;
  if (!league->HasClaimedQualificationReward()) return Mode::FTUE1;
  return league->WinsInStreak() == 1 && !league->IsFtue2Complete() ? Mode::FTUE2 : Mode::REGULAR;
}

void PostLevelWinModule_InfiniteStreakLeague::Run() {
  CanSkip.SetValue(false);
  _animator->SetEnabled(false);
  PostLevelWinManager::Instance().PostLevelWinAnalytics(WinModule::moves_league, WinAction::show);
  _mode = ModeOfWin();
  if (_mode == Mode::FTUE1) return ShowQualified();
  if (_mode == Mode::REGULAR) return ShowStreak();
  ShowMachine(MachineAt(0));
  _ftue2->SetActive(true);
  ShowMultiplier();
  BeginCounting();
}

void PostLevelWinModule_InfiniteStreakLeague::ShowQualified() {
  constexpr float SecondsShown = 2, SecondsOfFading = 1;
  ShowMachine(MachineAt(0));
  _ftue1->SetActive(true);
  _effect->SetActive(true);
  TweenHelpers::FadeOut(_machinesRoot, SecondsOfFading, SecondsShown);
  TweenHelpers::FadeOut(_ftue1, SecondsOfFading, SecondsShown, Bind([this] { Finish(); }));
}

void PostLevelWinModule_InfiniteStreakLeague::ShowStreak() {
  _regular->SetActive(true);
  int previous = MachineAt(-1), current = MachineAt(0);
  ShowMachine(previous);
  ShowMultiplier();
  if (previous != current) {
    StartRoutine(&PostLevelWinModule_InfiniteStreakLeague::Upgrade, current);
    return;
  }
  CanSkip.SetValue(true);
  BeginCounting();
}

// The machines.

int PostLevelWinModule_InfiniteStreakLeague::MachineAt(int levelOffset) const {
  return std::min(static_cast<int>(_machines.size()) - 1, League()->MachineIndex(levelOffset));
}

void PostLevelWinModule_InfiniteStreakLeague::ShowMachine(int index) {
  if (_currentMachine) _currentMachine->Object()->SetActive(false);
  bool exists = index >= 0 && index < static_cast<int>(_machines.size());
  _currentMachine = exists ? _machines[static_cast<std::size_t>(index)] : nullptr;
  if (_currentMachine) _currentMachine->Object()->SetActive(true);
}

void PostLevelWinModule_InfiniteStreakLeague::ShowMultiplier() {
  bool isGrandest = !_machines.empty() && _currentMachine == _machines.back();
  _multiplier->Init(League()->ConvertMovesToScore(RemainingMoves()), isGrandest);
}

Task<> PostLevelWinModule_InfiniteStreakLeague::Upgrade(int machine) {
  constexpr double SecondsOfOldMachine = 1, SecondsBeforeArrow = 0.5;
  co_await Seconds(SecondsOfOldMachine);
  ShowMachine(machine);
  ShowMultiplier();
  _upgradedLabel->SetActive(true);
  _animator->SetEnabled(true);
  _animator->Play(Format("UI_Popup_ISL_Upgrade_{0}-{1}", machine - 1, machine));
  AudioManager::TryPlaySound(AudioIdentifier::BEAN_MACHINE_UPGRADE);
  co_await Seconds(SecondsBeforeArrow);
  TweenHelpers::FadeInAndOutDirectional(_upgradeArrow, OneUp * 2, 0.5f, 0.5f, 0.5f);
}

void PostLevelWinModule_InfiniteStreakLeague::StateBehaviorOnEnter(const std::string& stateName,
                                                                   Animator& animator) {
  constexpr float SecondsBeforeSkip = 0.5f;
  if (stateName != "Finished") return;
  animator.SetEnabled(false);
  Motions::After(Object(), SecondsBeforeSkip, [this] {
    if (!finishedCountingSequence) CanSkip.SetValue(true);
  });
  BeginCounting();
}

// Turning moves into beans.

void PostLevelWinModule_InfiniteStreakLeague::BeginCounting() {
  if (!_currentMachine) return FinishCounting();
  Ref<InfiniteStreakLeagueEventManager> league = League();
  _scoreCounter->Object()->SetActive(true);
  _scoreCounter->Init(league->GetPendingScore() - league->GetJustCollectedScore());
  _movesText->SetText(ToText(RemainingMoves()));
  _movesIcon->SetActive(true);
  TweenHelpers::FadeIn(_movesIcon, 0.5f, 0.25f, Bind([this] { DropMoves(); }));
}

void PostLevelWinModule_InfiniteStreakLeague::DropMoves() {
  constexpr float SecondsBeforeSound = 0.25f, SecondsBeforeFall = 0.5f, SecondsOfFall = 0.5f,
                  SecondsOfVanishing = 0.1f;
  AudioManager::TryPlaySound(AudioIdentifier::BEAN_MACHINE_DEPOSIT, SecondsBeforeSound);
  Motions::MoveTo(_movesIcon, _currentMachine->MoveTweenEnd(), SecondsOfFall)
      .Delay(SecondsBeforeFall)
      .Ease(Easing::InOutBack)
      .OnEnd([this] { StartMachine(); });
  Motions::ScaleTo(_movesIcon, {0.4f, 0.4f, 1}, SecondsOfFall).Delay(SecondsBeforeFall);
  Motions::FadeTo(_moveTweenCanvas->Object(), 0, SecondsOfVanishing)
      .Delay(SecondsBeforeFall + SecondsOfFall - SecondsOfVanishing)
      .OnEnd([this] { _movesIcon->SetActive(false); });
}

void PostLevelWinModule_InfiniteStreakLeague::StartMachine() {
  constexpr float SecondsOfMultiplier = 1.5f, SecondsOfCounter = 1.6f, SecondsOfResult = 1;
  constexpr float SecondsPerSquash = 0.4f, Stretch = 0.2f, LessEachTime = 0.07f;
  constexpr int Squashes = 3;
  if (finishedCountingSequence) return;
  _multiplier->Object()->SetActive(true);
  _multiplier->TweenAndFade(SecondsOfMultiplier, OneUp);
  _scoreCounter->TweenScore(League()->GetPendingScore(), SecondsOfCounter);
  _currentMachine->TurnOnPfx(true);
  TweenHelpers::MultiSquashNStretch(
      _currentMachine->Object(), SecondsPerSquash, Stretch, LessEachTime, Squashes,
      Bind([this] { Motions::After(Object(), SecondsOfResult, [this] { FinishCounting(); }); }),
      Bind([this] { FlyBeans(); }));
}

void PostLevelWinModule_InfiniteStreakLeague::FlyBeans() {
  constexpr float SecondsOfFlight = 0.4f, SecondsBetween = 0.05f;
  if (finishedCountingSequence || std::exchange(haveBeansFlown, true)) return;
  _smokePfx->SetActive(true);
  auto machine = std::ranges::find(_machines, _currentMachine);
  for (std::ptrdiff_t i = 0; i <= machine - _machines.begin(); ++i) {
    auto bean =
        Templates::Make<InfiniteStreakLeagueBeanTween>("InfiniteStreakLeagueBeanTween", Object());
    if (!bean) return;
    bean->Object()->SetPosition(_currentMachine->BeanTweenStart());
    bean->TweenAndFade(SecondsOfFlight, SecondsBetween * static_cast<float>(i + 1),
                       _scoreCounter->GetScoreBeanLocation());
  }
}

void PostLevelWinModule_InfiniteStreakLeague::FinishCounting() {
  constexpr float SecondsOfFading = 0.25f;
  if (std::exchange(finishedCountingSequence, true)) return;
  CanSkip.SetValue(false);
  if (_mode == Mode::FTUE2) {
    League()->SetFtue2Complete();
    League()->SubmitScore();
  }
  _animator->SetEnabled(false);
  _scoreCounter->FadeOut(SecondsOfFading);
  TweenHelpers::FadeOut(_machinesRoot, SecondsOfFading, 0, Bind([this] { Close(); }));
}

void PostLevelWinModule_InfiniteStreakLeague::Close() {
  constexpr float SecondsOfLesson = 1;
  if (_mode == Mode::FTUE2)
    Motions::After(Object(), SecondsOfLesson, [this] { Finish(); });
  else
    OpenSubmitPopup();
}

void PostLevelWinModule_InfiniteStreakLeague::OpenSubmitPopup() {
  constexpr float OneMillisecond = 0.001f;
  if (std::exchange(submitDisplayed, true)) return;
  awaitingSubmitDisplay = true;
  using Popup = InfiniteStreakLeagueSubmitPopupController;
  UIManager::Instance()->OpenPopup<Popup>(Bind([this](Ref<Popup> popup) {
    awaitingSubmitDisplay = false;
    if (!popup) return Finish();
    popup->Init(Bind([this] { Motions::After(Object(), OneMillisecond, [this] { Finish(); }); }));
  }));
}

void PostLevelWinModule_InfiniteStreakLeague::TrySkip() {
  if (!AcceptsSkip() || awaitingSubmitDisplay) return;
  StopMotions();
  PostLevelWinManager::Instance().PostLevelWinAnalytics(WinModule::moves_league, WinAction::skip);
  if (!finishedCountingSequence) return FinishCounting();
  PostLevelWinModule::TrySkip();
}

void PostLevelWinModule_InfiniteStreakLeague::StopMotions() {
  for (const Ref<Rectangle>& element : Object()->GetAllBelow<Rectangle>(true))
    Motions::StopAllOf(element->Object());
  _multiplier->Cancel();
  _movesIcon->SetActive(false);
}
