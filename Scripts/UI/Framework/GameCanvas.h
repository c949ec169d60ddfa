#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"

class TransitionScreen;
class UIGroup;
struct ApplicationRestartEvent;
struct SceneEvent;

/// Kinds of screens by the ratio of width to height. The numbers are stored, and compared as
/// numbers.
ENUM(AspectRatio, ThreeSeventyFiveAndEightTwelve = 0, NineByEighteenAndHalf = 1, NineBySixteen = 2,
     TenBySixteen = 3, ThreeByFour = 4, NineByTwentyOne = 10, FourByThree = 5, SixteenByTen = 6,
     SixteenByNine = 7, EighteenAndHalfByNine = 8, EightTwelveAndThreeSeventyFive = 9,
     TwentyOneByNine = 11)

enum class ScreenOrientation {
  Portrait = 1,
  PortraitUpsideDown = 2,
  LandscapeLeft = 3,
  LandscapeRight = 4
};

/// The interface has turned, or stands on another kind of screen.
struct UIOrientationChangedEvent : GameEvent {
  AspectRatio NewRatio = AspectRatio::ThreeByFour;
  float NewAbsoulteRatio = 0;
};

/// The one root of the interface, above all scenes: its layers from the background to the cinematic
/// one, the safe area, upright or on its side, and the transition screen.
class GameCanvas : public PersistentSceneSingleton<GameCanvas> {
  FIELDS(PersistentSceneSingleton<GameCanvas>, _backgroundUIGroup, _hudUIGroup,
         _fullscreenPopupUIGroup, _popupUIGroup, _loadingUIGroup, _cinematicUIGroup,
         _transitionScreen)

 public:
  ScreenOrientation CurrentOrientation() const { return _currentOrientation; }
  bool IsLandscape() const { return _currentOrientation == ScreenOrientation::LandscapeLeft; }
  AspectRatio Ratio() const { return _currentRatio; }
  const Ref<::Canvas>& Canvas() const { return _canvas; }
  const Ref<::TransitionScreen>& TransitionScreen() const { return _transitionScreen; }
  bool IsNotchedDevice() const { return _isNotchedDevice; }
  void SetNotchedDevice(bool notched) { _isNotchedDevice = notched; }

  Ref<SceneObject> GetHUDTransform() const;
  Ref<SceneObject> GetPopupTransform(bool fullscreen) const;
  Ref<SceneObject> GetCinematicTransform() const;
  std::vector<Ref<SceneObject>> GetAllHUDChildren() const;
  std::vector<Ref<SceneObject>> GetAllBackgroundChildren() const;
  void RemoveChildFromHUD(const std::string& childName);
  void ClearAll();
  void ClearBackground();
  /// Takes over what the canvas of another scene has in its background and head-up layers, for as
  /// long as that scene is there; the other canvas goes.
  void MergeFrom(GameCanvas& otherCanvas);

  /// Reads anew which part of the screen no notch covers, and fits the layers to it.
  void InitSafeArea();
  /// For a notched device whose safe area will follow within some frames.
  void RefreshSafeArea();
  /// Lets an element reach as far as the safe area; its parent fills the screen.
  static void ApplySafeArea(const Ref<Rectangle>& rectangle);
  void RefreshRectTransformOrientation(bool forceRefresh);
  /// From the screen alone, without a canvas. The longest screens count as the next shorter kind.
  static AspectRatio GetCurrentAspectRatio();

  // Points of the world that lie on the canvas.
  Vector3 WorldToCanvasPosition(const Vector3& point) const;
  Vector3 ScreenToCanvasPosition(const Vector3& point) const;

 protected:
  void OnCreated() override;
  void OnStarted() override;

 private:
  AspectRatio GetAspectInfo();
  void FitLayers();
  void OnScreenChanged();
  Task<> WaitForSafeArea();
  void OnRestart(const ApplicationRestartEvent& event) { ResetLayers(); }
  void OnSceneEvent(const SceneEvent& event) { ResetLayers(); }
  void ResetLayers();

  Ref<::Canvas> _canvas;
  Ref<UIGroup> _backgroundUIGroup, _hudUIGroup, _fullscreenPopupUIGroup, _popupUIGroup,
      _loadingUIGroup, _cinematicUIGroup;
  Ref<::TransitionScreen> _transitionScreen;
  bool _isNotchedDevice = false;
  Rect _lastSafeArea;
  ScreenOrientation _currentOrientation = ScreenOrientation::Portrait;
  AspectRatio _currentRatio = AspectRatio::ThreeByFour;
};
