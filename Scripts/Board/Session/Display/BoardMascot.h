#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"

class Figure;

/// Diz on the level's head-up display: he comes and goes, fidgets now and then, and worries when
/// the moves run low.
class BoardMascot : public Component {
  FIELDS(Component, _skeletonJoyHUD)

 public:
  using JoyState = BoardHUD::JoyState;
  /// The animations of his figure.
  INNER_ENUM(JoyAnim, None, Joy_Excited_01, Joy_Excited_02, Joy_Excited_03, Joy_Excited_04,
             Joy_Idle, Joy_Idle02, Joy_Intro, Joy_Intro_02, Joy_Outro, Joy_Concern_Intro,
             Joy_Concern_Loop, Joy_Concern_Outro, Joy_Refill_Moves)

  JoyState State() const { return _joyState; }
  void Start(JoyState state);
  /// Hides him at once, until his next intro.
  void Hide();

 private:
  void Play(JoyAnim animation, JoyAnim thenLooping = JoyAnim::None);
  void Enter(JoyAnim animation);
  Task<> PlayRandomAnimations();

  Ref<Figure> _skeletonJoyHUD;
  bool _joyActive = false;
  JoyState _joyState = JoyState::None;
  Task<> _joyRandomAnim;
};
