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

/// The screen has turned, or has another shape or safe area.
struct UIOrientationChangedEvent : GameEvent {
  AspectRatio NewRatio = AspectRatio::ThreeByFour;
  float NewAbsoulteRatio = 0;
};

/// The root of the interface, shared by all scenes: its layers from the background to the cinematic
/// one, the safe area, the orientation and the transition screen.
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
  /// Takes over what another scene's canvas has in its background and head-up layers, until that
  /// scene ends. Destroys the other canvas.
  void MergeFrom(GameCanvas& otherCanvas);

  /// Reads again which part of the screen no notch covers, and fits the layers to it.
  void InitSafeArea();
  /// On notched devices, fits the layers again once the new safe area is known, which takes some
  /// frames.
  void RefreshSafeArea();
  /// Fits an element to the safe area. Its parent must fill the screen.
  static void ApplySafeArea(const Ref<Rectangle>& rectangle);
  void RefreshRectTransformOrientation(bool forceRefresh);
  /// Needs no canvas. The longest screens count as the next shorter kind.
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
