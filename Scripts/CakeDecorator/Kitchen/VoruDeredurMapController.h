#pragma once

#include <map>
#include <optional>
#include <set>

#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/DessertReference.h"
#include "Scripts/CakeDecorator/Kitchen/CustomPropGroupList.h"

class Animator;
class CakeDecoratorEventManager;
class CustomPropGroup;
class SpriteRenderer;
class VirtualCamera;
struct AnimatorData;

/// The Alpaca's kitchen: puts a cake together out of the slots of its layers, and shows on them
/// what the display says. Lists by cake are in the order of all cakes, those of effects in the
/// order of an episode's.
class VoruDeredurMapController : public Component {
  FIELDS(Component, _eventProps, _fallbackPropGroup, _fallbackHeight, _propGroupParent,
         _backgroundSprites, _cakeFinishedEffects, _cakeAmbientEffects,
         _cakeFinishedEffectDelaySeconds, _background, _virtualCamera, _customCameraZoomValues,
         _highlightEffect)

 public:
  /// A negative layer is the player's current one.
  void HighlightNextLayer(int layerIndex);
  void StopHighlightEffect();
  /// None where there is no application root.
  static CakeDecoratorEventManager* Manager();

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  using Group = Ref<CustomPropGroup>;

  // The cake.
  void Init();
  void ShowBackground();
  void BuildLayers();
  void BuildLayer(int layerIndex, const Asset<Template>& slot, bool isFallback);
  void ShowStoredPatterns();
  void ZoomCamera();
  void Cleanup();
  /// None while its model is loading.
  Group LayerAt(int layerIndex) const;

  // What lies around it.
  void InstantiateAmbientEffect(int dessertIndex);
  void InstantiateEffectOnFinishedCake(int dessertIndex);
  void ReplayAppearance(int layerIndex);

  void OnCakeDecoratorLayerUpdate(const CakeDecoratorLayerUpdate& event);
  void OnPreview(const CakeCollectionPreviewUpdate& event);
  void OnChangeState(const CakeDecoratorChangeState& event);
  void OnChoiceAccept(const CakeDecoratorChoiceAccept& event);
  void OnDessertFinished(const CakeDecoratorDessertFinished& event);
  void OnLayerFingerTap(int layerIndex);

  std::vector<CustomPropGroupList> _eventProps;
  CustomPropGroupList _fallbackPropGroup;       // for a layer that cannot be had, one a cake
  float _fallbackHeight = 1;                    // of such a layer
  Ref<SceneObject> _propGroupParent;            // of layers and effects
  std::vector<std::string> _backgroundSprites;  // the first one is packaged
  std::vector<Asset<Template>> _cakeFinishedEffects, _cakeAmbientEffects;
  float _cakeFinishedEffectDelaySeconds = 1;
  Ref<SpriteRenderer> _background;  // what hangs below it shows the same picture
  Ref<VirtualCamera> _virtualCamera;
  std::vector<float> _customCameraZoomValues;
  Asset<AnimatorData> _highlightEffect;

  DessertReference _cake;
  int _dessertIndexForAssets = 0;
  std::map<int, Group> _instantiatedPropGroups;
  std::set<std::string> _loadingPropGroups;

  // What has been asked of layers that are still loading.
  std::map<int, CakeDecoratorLayerUpdate> _updateQueue;
  std::optional<int> _waitingHighlight;
  std::set<int> _waitingAppearances;

  Ref<Animator> _currentHighlightEffectAnimator;
  Ref<SceneObject> _currentAmbientEffect;
};
