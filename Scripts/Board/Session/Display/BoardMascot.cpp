#include "Scripts/Board/Session/Display/BoardMascot.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Session/BoardEvents.h"

REGISTER(BoardMascot)

using enum BoardMascot::JoyAnim;

void BoardMascot::Start(JoyState state) {
  switch (state) {
    case JoyState::Intro:
      return Enter(Joy_Intro_02);
    case JoyState::Refill:
      return Enter(Joy_Refill_Moves);
    case JoyState::Outro:
      Play(_joyState == JoyState::Concern ? Joy_Concern_Outro : Joy_Outro);
      _joyActive = false;
      break;
    case JoyState::Concern:
      if (_joyState != state) Play(Joy_Concern_Intro, Joy_Concern_Loop);
      break;
    case JoyState::Win:
      Play(Joy_Excited_03, Joy_Idle02);
      break;
    default:
      return;
  }
  _joyRandomAnim.Stop();
  _joyState = state;
}

void BoardMascot::Hide() {
  _joyRandomAnim.Stop();
  _joyActive = false;
  _joyState = JoyState::None;
  _skeletonJoyHUD->Play("Joy_Away");
  _skeletonJoyHUD->SetEnabled(false);
}

void BoardMascot::Play(JoyAnim animation, JoyAnim thenLooping) {
  if (!_joyActive) return;
  _skeletonJoyHUD->Play(ToText(animation));
  if (thenLooping != None) _skeletonJoyHUD->Queue(ToText(thenLooping), true);
}

void BoardMascot::Enter(JoyAnim animation) {
  _joyActive = true;
  _skeletonJoyHUD->SetEnabled(true);
  Play(animation, Joy_Idle02);
  _joyRandomAnim.Stop();
  _joyRandomAnim = StartRoutine(&BoardMascot::PlayRandomAnimations);
  _joyState = JoyState::Random;
}

Task<> BoardMascot::PlayRandomAnimations() {
  static constexpr JoyAnim Fidgets[] = {Joy_Excited_01, Joy_Excited_02, Joy_Excited_03,
                                        Joy_Excited_04, Joy_Idle};
  RandomNumberManager& chance = RandomNumberManager::Instance();
  while (_joyActive) {
    co_await Seconds(chance.Range(10.f, 30.f, false));
    int fidget = chance.Range(0, static_cast<int>(std::size(Fidgets)), false);
    _skeletonJoyHUD->Queue(ToText(Fidgets[fidget]));
    _skeletonJoyHUD->Queue(ToText(Joy_Idle02), true);
  }
}

namespace {

/// Calls the mascot in or sends him away when an animator enters or leaves this state.
class BoardHUDSkeletonStateBehavior : public StateBehaviour {
  FIELDS(StateBehaviour, State, OnEnter, OnExit)

 public:
  void OnStateEnter(Animator&) override { RaiseIf(OnEnter); }
  void OnStateExit(Animator&) override { RaiseIf(OnExit); }

 private:
  using SkeletonState = BoardHUDSkeletonEvent::BoardHUDSkeletonState;

  void RaiseIf(bool isWanted) const {
    if (isWanted && State != SkeletonState::None)
      Events::Raise(BoardHUDSkeletonEvent{.SkeletonState = State});
  }

  SkeletonState State = SkeletonState::None;
  bool OnEnter = false, OnExit = false;
};

}  // namespace

REGISTER(BoardHUDSkeletonStateBehavior)
