#include "Scripts/UI/Scrim/ScrimController.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Scene/World.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

REGISTER(ScrimController)
REGISTER(ScrimSceneObjectTracker)

void ScrimController::OnCreated() {
  _scrimImage->SetAlpha(0);
  _scrimImage->Object()->SetActive(false);
  _invisRect->SetActive(false);
}

// Layers.

int ScrimController::PushScrimLayer(const SceneObjects& objects, bool useInvisibleScrim) {
  SettleRemoval(objects);
  if (_layerStack.empty()) {
    SetupCamera();
    _rootCanvasGroup->SetTakesTouches(false);
  } else {
    _layerStack.back()->DisableScrim();
  }
  int id = _nextScrimLayerID++;
  _layerStack.push_back(std::make_unique<ScrimLayer>(id, useInvisibleScrim));
  AddSceneObjectsToActiveScrimLayer(objects);
  _layerStack.back()->EnableScrim();
  SetScrimImageState(ScrimImageState::On, useInvisibleScrim);
  return id;
}

void ScrimController::PopScrimLayer(bool bypassUnScrimming) {
  if (_layerStack.empty())
    return DebugLog::LogWarning("Calling PopScrimLayer() when there is nothing to pop!");
  std::unique_ptr<ScrimLayer> popped = std::move(_layerStack.back());
  _layerStack.pop_back();
  for (const Ref<SceneObject>& object : popped->SceneObjects())
    TakeOut(object, *popped, bypassUnScrimming, false);
  while (!_layerStack.empty() && _layerStack.back()->IsInvalid()) _layerStack.pop_back();

  if (!_layerStack.empty()) {
    SetScrimImageState(ScrimImageState::On, _layerStack.back()->UsesInvisibleScrim());
    return _layerStack.back()->EnableScrim();
  }
  SetScrimImageState(ScrimImageState::Off);
  _rootCanvasGroup->SetTakesTouches(true);
  if (_scrimCamera) _scrimCamera->SetEnabled(false);
}

void ScrimController::ClearScrimLayers() {
  while (!_layerStack.empty()) PopScrimLayer();
}

void ScrimController::Discard(ScrimLayer& emptyLayer) {
  if (_layerStack.back().get() == &emptyLayer)
    PopScrimLayer();
  else
    emptyLayer.Invalidate();
}

ScrimLayer* ScrimController::LayerOf(const Ref<SceneObject>& object) const {
  for (const auto& layer : _layerStack) {
    if (layer->LayerContainsSceneObject(object)) return layer.get();
  }
  return nullptr;
}

bool ScrimController::IsSceneObjectInAnyScrimLayer(const Ref<SceneObject>& object) const {
  return LayerOf(object);
}

bool ScrimController::IsSceneObjectInActiveScrimLayer(const Ref<SceneObject>& object) const {
  return !_layerStack.empty() && _layerStack.back()->LayerContainsSceneObject(object);
}

// Objects.

void ScrimController::AddSceneObjectsToActiveScrimLayer(const SceneObjects& objects) {
  SettleRemoval(objects);
  if (_layerStack.empty()) {
    PushScrimLayer(objects);
    return;
  }
  for (const Ref<SceneObject>& object : objects) Lift(object, *_layerStack.back());
}

void ScrimController::AddSceneObjectToActiveScrimLayer(const Ref<SceneObject>& object,
                                                       bool forceCreateNewScrim) {
  if (forceCreateNewScrim)
    PushScrimLayer({object});
  else
    AddSceneObjectsToActiveScrimLayer({object});
}

void ScrimController::AddSceneObjectToScrimLayerWithOtherSceneObject(
    const Ref<SceneObject>& object, const Ref<SceneObject>& other) {
  SettleRemoval({object, other});
  if (ScrimLayer* layer = LayerOf(other)) return Lift(object, *layer);
  auto name = [](const Ref<SceneObject>& any) { return any ? any->Name() : "nothing"; };
  DebugLog::LogWarning(
      Format("Cannot add {0} to scrim layer with {1} because there's no such scrim layer.",
             name(object), name(other)));
}

void ScrimController::SetLifted(const Ref<SceneObject>& object, bool isLifted,
                                const Ref<SceneObject>& beside) {
  if (isLifted == IsSceneObjectInAnyScrimLayer(object)) return;
  if (!isLifted)
    RemoveSceneObjectFromScrim(object);
  else if (beside && IsSceneObjectInAnyScrimLayer(beside))
    AddSceneObjectToScrimLayerWithOtherSceneObject(object, beside);
  else
    AddSceneObjectToActiveScrimLayer(object);
}

void ScrimController::Lift(const Ref<SceneObject>& object, ScrimLayer& layer) {
  if (!object) return DebugLog::LogWarning("Trying to add a null SceneObject to the scrim.");
  ScrimLayer* before = LayerOf(object);
  if (before == &layer) return;
  if (before) {
    DebugLog::LogWarning("SceneObject is being moved to another scrim layer: " + object->Name());
    std::unique_ptr<ScrimObject> lifted = before->TakeScrimObject(object);
    TakeOut(object, *before, true, true);
    layer.AddScrimObject(object, std::move(lifted));
  } else {
    layer.AddSceneObject(object);
  }
  object->Add<ScrimSceneObjectTracker>();
}

void ScrimController::RemoveSceneObjectFromScrim(const Ref<SceneObject>& object,
                                                 bool bypassUnScrimming, bool popEmptyLayer) {
  if (!object) {
    return DebugLog::LogWarning(
        "Error: RemoveSceneObjectFromScrim(...) was passed a NULL SceneObject to remove!");
  }
  ScrimLayer* layer = LayerOf(object);
  if (!layer) return;
  bool isLast = _layerStack.size() == 1 && layer->Count() == 1;
  if (!isLast || bypassUnScrimming)
    return TakeOut(object, *layer, bypassUnScrimming, popEmptyLayer);
  if (_leaving) return;
  _leaving = object;
  FadeScrim(0, [this, popEmptyLayer] {
    if (ScrimLayer* last = LayerOf(_leaving)) TakeOut(_leaving, *last, false, popEmptyLayer);
  });
}

void ScrimController::RemoveSceneObjectsFromScrim(const SceneObjects& objects,
                                                  bool bypassUnScrimming) {
  if (_layerStack.empty()) {
    return DebugLog::LogWarning(
        "Calling RemoveSceneObjectsFromScrim(...) when there are no layers to remove them from!");
  }
  for (const Ref<SceneObject>& object : objects)
    RemoveSceneObjectFromScrim(object, bypassUnScrimming);
}

void ScrimController::TakeOut(const Ref<SceneObject>& object, ScrimLayer& layer,
                              bool bypassUnScrimming, bool popEmptyLayer) {
  Ref<SceneObject> gone = object;
  if (_leaving == gone) _leaving = nullptr;
  layer.RemoveSceneObject(gone, bypassUnScrimming);
  if (gone) {
    if (auto tracker = gone->Get<ScrimSceneObjectTracker>()) tracker->Retire();
  }
  if (popEmptyLayer && layer.IsEmpty()) Discard(layer);
}

void ScrimController::SettleRemoval(const SceneObjects& liftedAgain) {
  Ref<SceneObject> leaving = std::exchange(_leaving, nullptr);
  ScrimLayer* layer = LayerOf(leaving);
  if (!layer) return;
  if (std::ranges::find(liftedAgain, leaving) == liftedAgain.end())
    TakeOut(leaving, *layer, false, true);
  else
    SetScrimImageState(ScrimImageState::On, layer->UsesInvisibleScrim());
}

void ScrimSceneObjectTracker::Retire() {
  _removedFromScrim = true;
  RemoveComponent();
}

void ScrimSceneObjectTracker::OnDestroyed() {
  if (!_removedFromScrim && ScrimController::Exists())
    ScrimController::Instance()->RemoveSceneObjectFromScrim(Object(), true);
}

// The scrim, and the camera that draws above it.

void ScrimController::SetScrimImageState(ScrimImageState state, bool useInvisibleColor) {
  SettleRemoval({});  // the fade that it waits for ends here
  bool isOn = state == ScrimImageState::On;
  FadeScrim(isOn && !useInvisibleColor ? 1 : 0, [this, isOn] {
    if (!isOn) _scrimImage->Object()->SetActive(false);
  });
}

void ScrimController::FadeScrim(float alpha, std::function<void()> onEnd) {
  _scrimFade.Stop();
  _scrimImage->Object()->SetActive(true);
  if (_scrimImage->Alpha() == alpha) return onEnd();
  _scrimFade = Motions::FadeTo(_scrimImage->Object(), alpha, _scrimFadeDuration);
  _scrimFade.OnEnd(std::move(onEnd));
}

void ScrimController::SetupCamera() {
  if (LevelEditorManager::IsEditMode) return;
  // Only the scene that is shown has an active one.
  Ref<SceneObject> camera = World::FindByTag("BoardScrimCamera");
  if (!camera) camera = World::FindByTag("MapScrimCamera");
  if (!camera) return;
  _scrimCamera = camera->Get<Camera>();
  _scrimCamera->SetEnabled(true);
}

void ScrimController::BlockInput(bool active) {
  _invisRect->SetActive(active);
  _invisRect->MoveToFront();
}

void ScrimController::AddLateUpdateAction(std::function<void()> action) {
  _lateUpdateActions.push_back(std::move(action));
}

void ScrimController::LateTick() {
  for (const auto& action : std::exchange(_lateUpdateActions, {})) action();
}
