#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/UI/Scrim/ScrimLayer.h"

/// Asks the decoration of this name to lift one of its models.
struct ScrimCustomPropEvent : GameEvent {
  std::string propName;
  int id = 0;
  bool newScrimLayer = false;
};

/// Darkens the whole screen with the scrim and lifts chosen objects above it, interface elements
/// and objects of the world alike. They belong to layers, of which only the top one is lifted.
class ScrimController : public SceneSingleton<ScrimController> {
  FIELDS(SceneSingleton<ScrimController>, _rootCanvasGroup, _scrimImage, _invisRect,
         _scrimFadeDuration)

 public:
  enum class ScrimImageState { On, Off };
  using SceneObjects = std::vector<Ref<SceneObject>>;

  /// Returns the new layer's number.
  int PushScrimLayer(const SceneObjects& objects, bool useInvisibleScrim = false);
  void PopScrimLayer(bool bypassUnScrimming = false);
  void ClearScrimLayers();
  void AddSceneObjectsToActiveScrimLayer(const SceneObjects& objects);
  void AddSceneObjectToActiveScrimLayer(const Ref<SceneObject>& object,
                                        bool forceCreateNewScrim = false);
  void AddSceneObjectToScrimLayerWithOtherSceneObject(const Ref<SceneObject>& object,
                                                      const Ref<SceneObject>& other);
  /// Lifts the object, into the layer of `beside` if that is lifted, or puts it back.
  void SetLifted(const Ref<SceneObject>& object, bool isLifted,
                 const Ref<SceneObject>& beside = nullptr);
  /// With `bypassUnScrimming`, the object stays lifted, because it is removed or moved anyway. The
  /// last object of all is lowered when the scrim has faded.
  void RemoveSceneObjectFromScrim(const Ref<SceneObject>& object, bool bypassUnScrimming = false,
                                  bool popEmptyLayer = true);
  void RemoveSceneObjectsFromScrim(const SceneObjects& objects, bool bypassUnScrimming = false);

  bool ScrimEnabled() const { return !_layerStack.empty(); }
  /// The objects of the top layer.
  SceneObjects LiftedObjects() const {
    return _layerStack.empty() ? SceneObjects() : _layerStack.back()->SceneObjects();
  }
  bool IsSceneObjectInAnyScrimLayer(const Ref<SceneObject>& object) const;
  bool IsSceneObjectInActiveScrimLayer(const Ref<SceneObject>& object) const;
  /// Fades the scrim in or out, whatever is lifted.
  void SetScrimImageState(ScrimImageState state, bool useInvisibleColor = false);
  /// Ends the scrim's fade at once.
  void SkipFade() { _scrimFade.Stop(true); }

  /// Blocks all touches.
  void BlockInput(bool active);
  bool InputBlocked() const { return _invisRect->IsActive(); }
  /// Runs the action once, in the next late tick.
  void AddLateUpdateAction(std::function<void()> action);

 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  ScrimLayer* LayerOf(const Ref<SceneObject>& object) const;
  void Lift(const Ref<SceneObject>& object, ScrimLayer& layer);
  void TakeOut(const Ref<SceneObject>& object, ScrimLayer& layer, bool bypassUnScrimming,
               bool popEmptyLayer);
  void Discard(ScrimLayer& emptyLayer);
  /// Ends a removal that waits for the scrim to fade. The object stays if it is `liftedAgain`, and
  /// is removed otherwise.
  void SettleRemoval(const SceneObjects& liftedAgain);
  void FadeScrim(float alpha, std::function<void()> onEnd);
  void SetupCamera();

  Ref<CanvasGroup> _rootCanvasGroup;  // the whole interface
  Ref<CanvasGroup> _scrimImage;
  Ref<SceneObject> _invisRect;
  float _scrimFadeDuration = 0.25f;

  std::vector<std::unique_ptr<ScrimLayer>> _layerStack;
  int _nextScrimLayerID = 0;
  Ref<SceneObject> _leaving;  // the last object, while the scrim fades
  Motion _scrimFade;
  Ref<Camera> _scrimCamera;
  std::vector<std::function<void()>> _lateUpdateActions;
};

/// Attached to each lifted object. Takes it out of its layer when it is destroyed.
class ScrimSceneObjectTracker : public Component {
  FIELDS(Component)

 public:
  void Retire();

 protected:
  void OnDestroyed() override;

 private:
  bool _removedFromScrim = false;
};
