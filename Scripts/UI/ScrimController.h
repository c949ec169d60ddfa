#pragma once

#include <functional>
#include <vector>

#include "Scripts/App/Singletons.h"

/// Darkens the whole screen and lifts chosen objects above the darkness, interface elements and
/// objects of the world alike. The lifted objects stand in layers; only the top layer is lifted.
class ScrimController : public SceneSingleton<ScrimController> {
  FIELDS(SceneSingleton<ScrimController>)

 public:
  /// The new layer's number.
  int PushScrimLayer(const std::vector<Ref<SceneObject>>& objects, bool useInvisibleScrim = false);
  void PopScrimLayer(bool bypassUnScrimming = false);
  void ClearScrimLayers();
  void AddSceneObjectToActiveScrimLayer(const Ref<SceneObject>& object,
                                        bool forceCreateNewScrim = false);
  void AddSceneObjectToScrimLayerWithOtherSceneObject(const Ref<SceneObject>& object,
                                                      const Ref<SceneObject>& other);
  /// `bypassUnScrimming`: it stays as it is lifted, because it goes or moves anyway.
  void RemoveSceneObjectFromScrim(const Ref<SceneObject>& object, bool bypassUnScrimming = false,
                                  bool popEmptyLayer = true);

  bool ScrimEnabled() const;
  bool IsSceneObjectInAnyScrimLayer(const Ref<SceneObject>& object) const;
  bool IsSceneObjectInActiveScrimLayer(const Ref<SceneObject>& object) const;
  /// Swallows all touches.
  void BlockInput(bool active);
  bool InputBlocked() const;
  /// Runs once everybody has had this frame's turn.
  void AddLateUpdateAction(std::function<void()> action);
};
