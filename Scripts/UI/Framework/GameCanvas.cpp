#include "Scripts/UI/Framework/GameCanvas.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/UI/Framework/ScreenKind.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIGroup.h"

REGISTER(GameCanvas)

namespace {

constexpr Vector2 LaidOutFor{1080, 1920};  // units

constexpr int LongestWaitForSafeArea = 10;  // frames

/// Replaces a scene's canvas. Ends with that scene, and then destroys what the root canvas has
/// taken over.
class MergedCanvas : public Component {
  FIELDS(Component)

 public:
  void Lend(const Ref<SceneObject>& element, const Ref<SceneObject>& layer) {
    element->SetParent(layer, false);
    _lent.push_back(element);
  }

 protected:
  void OnDestroyed() override {
    for (const Ref<SceneObject>& element : _lent) {
      if (element) element->Destroy();
    }
  }

 private:
  std::vector<Ref<SceneObject>> _lent;
};

std::vector<Ref<SceneObject>> ChildrenOf(const Ref<UIGroup>& group, const char* name,
                                         const SceneObject& canvas) {
  if (group) return group->GetAllChildren();
  DebugLog::LogError(
      Format("{0} group unassigned when merging from Canvas: {1}", name, canvas.Name()));
  return {};
}

}  // namespace

REGISTER(MergedCanvas)

void GameCanvas::OnCreated() {
  if (Exists() && Instance().Get() != this) return Instance()->MergeFrom(*this);
  PersistentSceneSingleton::OnCreated();
  _canvas = Get<::Canvas>();
  Events::AddListener(this, &GameCanvas::OnRestart);
  Events::AddListener(this, &GameCanvas::OnSceneEvent);
  Device::ScreenChanged().Add(Bind([this] { OnScreenChanged(); }));
  InitSafeArea();
}

void GameCanvas::OnStarted() {
  if (_canvas) RefreshRectTransformOrientation(true);  // a merged canvas has none
}

Ref<SceneObject> GameCanvas::GetHUDTransform() const { return _hudUIGroup->Object(); }
Ref<SceneObject> GameCanvas::GetPopupTransform(bool fullscreen) const {
  return (fullscreen ? _fullscreenPopupUIGroup : _popupUIGroup)->Object();
}
Ref<SceneObject> GameCanvas::GetCinematicTransform() const { return _cinematicUIGroup->Object(); }

std::vector<Ref<SceneObject>> GameCanvas::GetAllHUDChildren() const {
  return ChildrenOf(_hudUIGroup, "HUD", *Object());
}
std::vector<Ref<SceneObject>> GameCanvas::GetAllBackgroundChildren() const {
  return ChildrenOf(_backgroundUIGroup, "Background", *Object());
}

void GameCanvas::RemoveChildFromHUD(const std::string& childName) {
  _hudUIGroup->RemoveChild(childName);
}

void GameCanvas::ClearAll() {
  for (auto& group : {_backgroundUIGroup, _hudUIGroup, _fullscreenPopupUIGroup, _popupUIGroup})
    group->ClearAll();
}
void GameCanvas::ClearBackground() { _backgroundUIGroup->ClearAll(); }

void GameCanvas::ResetLayers() {
  _backgroundUIGroup->Reset();
  _hudUIGroup->Reset();
}

void GameCanvas::MergeFrom(GameCanvas& otherCanvas) {
  // Made below the other canvas, so that it belongs to that scene.
  auto merged = SceneObject::Make("MergedCanvas", otherCanvas.Object())->Add<MergedCanvas>();
  merged->Object()->SetParent(nullptr);
  for (const auto& element : otherCanvas.GetAllBackgroundChildren())
    merged->Lend(element, _backgroundUIGroup->Object());
  for (const auto& element : otherCanvas.GetAllHUDChildren())
    merged->Lend(element, _hudUIGroup->Object());
  otherCanvas.Object()->Destroy();
}

void GameCanvas::InitSafeArea() {
  _lastSafeArea = Device::SafeArea();
  _isNotchedDevice = _lastSafeArea.Size() != Device::ScreenSize();
  FitLayers();
}

void GameCanvas::FitLayers() {
  ApplySafeArea(_hudUIGroup->Get<Rectangle>());
  ApplySafeArea(_popupUIGroup->Get<Rectangle>());
}

void GameCanvas::ApplySafeArea(const Ref<Rectangle>& rectangle) {
  Rect area = Device::SafeArea();
  Vector2 screen = Device::ScreenSize();
  rectangle->SetAnchors({area.x / screen.x, area.y / screen.y},
                        {area.Right() / screen.x, area.Top() / screen.y});
}

void GameCanvas::RefreshSafeArea() {
  if (_isNotchedDevice) StartRoutine(&GameCanvas::WaitForSafeArea);
}

Task<> GameCanvas::WaitForSafeArea() {
  for (int i = 0; i < LongestWaitForSafeArea && Device::SafeArea() == _lastSafeArea; ++i)
    co_await NextFrame();
  RefreshRectTransformOrientation(true);
}

void GameCanvas::OnScreenChanged() {
  // A window also changes its shape without turning.
  bool isOther = GetAspectInfo() != _currentRatio || Device::SafeArea() != _lastSafeArea;
  RefreshRectTransformOrientation(isOther);
}

void GameCanvas::RefreshRectTransformOrientation(bool forceRefresh) {
  Vector2 size = _canvas->ScreenSize();
  ScreenOrientation orientation =
      size.x > size.y ? ScreenOrientation::LandscapeLeft : ScreenOrientation::Portrait;
  if (orientation == _currentOrientation && !forceRefresh) return;
  _currentOrientation = orientation;
  _currentRatio = GetAspectInfo();
  InitSafeArea();
  Events::Raise(UIOrientationChangedEvent{{}, _currentRatio, ScreenKind::RatioOfScreen()});
}

AspectRatio GameCanvas::GetAspectInfo() {
  const ScreenKind& kind = ScreenKind::Current();
  _canvas->SetReference(LaidOutFor * ScreenKind::Surplus(), kind.match);
  return kind.ratio;
}

AspectRatio GameCanvas::GetCurrentAspectRatio() { return ScreenKind::Current().ratioForSetters; }

Vector3 GameCanvas::ScreenToCanvasPosition(const Vector3& point) const {
  const SceneObject& canvas = *_canvas->Object();
  return canvas.ToWorld(Elements::FromScreen(canvas, point.Flat()));
}

Vector3 GameCanvas::WorldToCanvasPosition(const Vector3& point) const {
  Ref<Camera> camera = Camera::Main();
  return camera ? ScreenToCanvasPosition(camera->WorldToScreen(point)) : point;
}
