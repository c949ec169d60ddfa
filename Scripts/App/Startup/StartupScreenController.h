#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Reset.h"
#include "Engine/Interface/Text.h"

class TitleBackground;
struct AndroidBackButtonEvent;
struct ApplicationRestartEvent;
struct AuthEvent;
struct BoardSceneLoadedEvent;
struct ExitBoardSceneEvent;
struct PopupEvent;
struct ShowPlayButtonEvent;
struct StartupCompleteEvent;
struct StartupProgressEvent;
struct TitleAnimationCompleteEvent;
struct TitleScreenButtonRefreshEvent;
struct UIOrientationChangedEvent;

/// The title: shows that the game starts, and its buttons when the map is ready behind it. The
/// player must press play only once while the program runs; restarts go on to the map by
/// themselves.
class StartupScreenController : public Component {
  FIELDS(Component, _startupScreen, _startupScreenBackground, _cover, _versionText, _userIdText,
         _progressBar, _playButton, _facebookButton, _socialHubButton, _titleBackground,
         _backgroundAnimator, _portraitAnimator, _landscapeAnimator)
  METHODS(OnPlayButton, OnFacebookButton, OnSocialHubButton)

 public:
  void OnPlayButton();
  void OnFacebookButton();
  void OnSocialHubButton();

  /// If false, the title goes on by itself, as after most restarts.
  static inline bool WaitForButtonPress = true;

 protected:
  void OnStarted() override;

 private:
  Task<> StandBelowPopups();
  Task<> AppearWhole();
  void TakeOrientation();
  Task<> FollowOrientation();
  void RefreshUI();
  void ShowButtons();
  void HideButtons();
  void FreeMap();
  Task<> EnterWholeMap();
  void EnterMap();
  void RemoveTitle();

  void OnStartupProgress(const StartupProgressEvent& event);
  void OnShowPlayButton(const ShowPlayButtonEvent& event);
  void OnTitleAnimationComplete(const TitleAnimationCompleteEvent& event);
  void OnButtonRefresh(const TitleScreenButtonRefreshEvent& event);
  void OnAuth(const AuthEvent& event);
  void OnBackButton(const AndroidBackButtonEvent& event);
  void OnOrientationChanged(const UIOrientationChangedEvent& event);
  void OnPopup(const PopupEvent& event);
  void OnBoardSceneLoaded(const BoardSceneLoadedEvent& event);
  void OnExitBoardScene(const ExitBoardSceneEvent& event);
  void OnStartupComplete(const StartupCompleteEvent& event);
  void OnApplicationRestart(const ApplicationRestartEvent& event);

  static inline const Reset reset{[] { WaitForButtonPress = true; }};

  Ref<SceneObject> _startupScreen, _startupScreenBackground;
  Ref<SceneObject> _cover;  // until the title's pictures are there
  Ref<Text> _versionText, _userIdText;
  Ref<SceneObject> _progressBar;
  Ref<SceneObject> _playButton, _facebookButton, _socialHubButton;
  Ref<TitleBackground> _titleBackground;
  Ref<Animator> _backgroundAnimator;
  Asset<AnimatorData> _portraitAnimator, _landscapeAnimator;

  bool _isAnimating = false;   // the title animation runs
  bool _buttonsReady = false;  // the title animation has ended
};
