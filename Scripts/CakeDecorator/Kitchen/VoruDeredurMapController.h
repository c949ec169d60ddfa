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

/// The Alpaca's kitchen. Builds a cake from the slots of its layers, and shows what the display
/// asks for. Lists are in the order of `DessertReference::IndexForAssets`; those of effects, in the
/// order of an episode.
class VoruDeredurMapController : public Component {
  FIELDS(Component, _eventProps, _fallbackPropGroup, _fallbackHeight, _propGroupParent,
         _backgroundSprites, _cakeFinishedEffects, _cakeAmbientEffects,
         _cakeFinishedEffectDelaySeconds, _background, _virtualCamera, _customCameraZoomValues,
         _highlightEffect)

 public:
  /// A negative layer is the player's current one.
  void HighlightNextLayer(int layerIndex);
  void StopHighlightEffect();
  /// Null if there is no `GameManager`.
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
  /// None if the layer's model is still loading.
  Group LayerAt(int layerIndex) const;

  // Around the cake.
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
  CustomPropGroupList _fallbackPropGroup;       // for layers that cannot be loaded, by cake
  float _fallbackHeight = 1;                    // of such a layer
  Ref<SceneObject> _propGroupParent;            // of layers and effects
  std::vector<std::string> _backgroundSprites;  // the first one comes with the game
  std::vector<Asset<Template>> _cakeFinishedEffects, _cakeAmbientEffects;
  float _cakeFinishedEffectDelaySeconds = 1;
  Ref<SpriteRenderer> _background;  // its children show the same picture
  Ref<VirtualCamera> _virtualCamera;
  std::vector<float> _customCameraZoomValues;
  Asset<AnimatorData> _highlightEffect;

  DessertReference _cake;
  int _dessertIndexForAssets = 0;
  std::map<int, Group> _instantiatedPropGroups;
  std::set<std::string> _loadingPropGroups;
  std::string _missingLayer;  // the last one that could not be loaded

  // Requests for layers that are still loading.
  std::map<int, CakeDecoratorLayerUpdate> _updateQueue;
  std::optional<int> _waitingHighlight;
  std::set<int> _waitingAppearances;

  Ref<Animator> _currentHighlightEffectAnimator;
  Ref<SceneObject> _currentAmbientEffect;
};
