#include "Scripts/CakeDecorator/Kitchen/VoruDeredurMapController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Kitchen/CakeFraming.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Scripts/Map/Decorations/PropDelegate.h"
#include "Scripts/Map/Scenery/FadeSpriteRendererWithParent.h"

REGISTER(VoruDeredurMapController)

namespace {

constexpr float LayerDistance = 0.01f;  // how far each layer is in front of the one below

/// The entry at an index, or the first one if that is missing. None if the list is empty.
template <class T>
T OrFirst(const std::vector<T>& list, int index) {
  if (list.empty()) return {};
  return list[index >= 0 && index < std::ssize(list) && list[index] ? index : 0];
}

/// Draws a layer in front of those below, between its own glow and sheen.
void Raise(const SceneObject& slot, int layerIndex) {
  constexpr int OrdersOfLayer = 3;
  for (const Ref<RendererGroup>& group : slot.GetAllBelow<RendererGroup>(true))
    group->SortAsOne(group->SortingLayer(), group->Order() + OrdersOfLayer * layerIndex);
  for (const Ref<SceneObject>& part : slot.Children()) {
    for (const Ref<SpriteRenderer>& picture : part->GetAllBelow<SpriteRenderer>(true))
      picture->SetOrder(picture->Order() + OrdersOfLayer * layerIndex);
  }
}

}  // namespace

CakeDecoratorEventManager* VoruDeredurMapController::Manager() {
  return GameManager::Exists() ? &CakeDecoratorEventManager::Instance() : nullptr;
}

void VoruDeredurMapController::OnCreated() {
  Events::AddListener(this, &VoruDeredurMapController::OnCakeDecoratorLayerUpdate);
  Events::AddListener(this, &VoruDeredurMapController::OnPreview);
  Events::AddListener(this, &VoruDeredurMapController::OnChangeState);
  Events::AddListener(this, &VoruDeredurMapController::OnChoiceAccept);
  Events::AddListener(this, &VoruDeredurMapController::OnDessertFinished);
  ContentManager::Instance()->LoadFromResources("VoruDeredur_Pfx_Elements", false);
  _cake = Manager()->LastValidDessert();
  if (Manager()->CakeCollectionMode && Manager()->CakeCollectionModeRequestedIndex >= 0)
    _cake.DessertIndex = Manager()->CakeCollectionModeRequestedIndex;
  Init();
}

void VoruDeredurMapController::OnDestroyed() {
  if (!Manager()) return;
  Manager()->CakeCollectionMode = false;
  Manager()->CakeCollectionModeRequestedIndex = -1;
}

// The cake.

void VoruDeredurMapController::Init() {
  _dessertIndexForAssets = _cake.IndexForAssets(Manager()->Config());
  ShowBackground();
  if (!Manager()->CakeCollectionMode) InstantiateAmbientEffect(_cake.DessertIndex);
  BuildLayers();
  ShowStoredPatterns();
  ZoomCamera();
}

void VoruDeredurMapController::ShowBackground() {
  if (!_background || _backgroundSprites.empty()) return;
  bool isListed = _dessertIndexForAssets < std::ssize(_backgroundSprites);
  std::string picture = _backgroundSprites[isListed ? _dessertIndexForAssets : 0];
  if (!Assets::Has<Sprite>(picture)) picture = _backgroundSprites.front();
  for (const Ref<SpriteRenderer>& part : _background->Object()->GetAllBelow<SpriteRenderer>(true))
    part->SetSprite(Asset<Sprite>(picture));
}

void VoruDeredurMapController::BuildLayers() {
  if (_dessertIndexForAssets < 0 || _dessertIndexForAssets >= std::ssize(_eventProps)) return;
  const CustomPropGroupList layers = _eventProps[_dessertIndexForAssets];
  for (int i = 0; i < std::ssize(layers.PropList); ++i) BuildLayer(i, layers.PropList[i], false);
  if (!layers.PropList.empty()) return;
  _loadingPropGroups.insert(layers.PropListString.begin(), layers.PropListString.end());
  for (int i = 0; i < std::ssize(layers.PropListString); ++i) {
    const std::string& name = layers.PropListString[i];
    Manager()->GetCakeProp(name, Bind([this, i, name](const Asset<Template>& slot) {
                             _loadingPropGroups.erase(name);
                             Asset<Template> plain =
                                 OrFirst(_fallbackPropGroup.PropList, _dessertIndexForAssets);
                             if (!slot) _missingLayer = name;
                             BuildLayer(i, slot ? slot : plain, !slot);
                           }));
  }
}

void VoruDeredurMapController::BuildLayer(int layerIndex, const Asset<Template>& slot,
                                          bool isFallback) {
  Ref<SceneObject> made = Templates::Make(slot, _propGroupParent);
  Group layer = made ? made->Get<CustomPropGroup>() : nullptr;
  if (!layer) return DebugLog::LogError(Format("Layer {0} has no slot", layerIndex));
  layer->Init();
  Raise(*made, layerIndex);
  auto number = static_cast<float>(layerIndex);
  made->SetLocalPosition(made->LocalPosition() + Vector3(0,
                                                         isFallback ? number * _fallbackHeight : 0,
                                                         -LayerDistance * number));
  made->GetOrAdd<PropDelegate>()->OnUserFingerTap().Add(
      [this, layerIndex] { OnLayerFingerTap(layerIndex); });
  _instantiatedPropGroups[layerIndex] = layer;

  if (auto waiting = _updateQueue.extract(layerIndex)) OnCakeDecoratorLayerUpdate(waiting.mapped());
  if (_waitingHighlight == layerIndex) HighlightNextLayer(layerIndex);
  if (_waitingAppearances.erase(layerIndex)) ReplayAppearance(layerIndex);
}

void VoruDeredurMapController::ShowStoredPatterns() {
  int done = Manager()->GetCompletedLayersForDessert(_cake.DessertIndex, _cake.EpisodeIndex);
  for (int i = 0; i < done; ++i) {
    int choice =
        Manager()->Data().GetCakeDecoratorChoice(_cake.EpisodeIndex, _cake.DessertIndex, i);
    OnCakeDecoratorLayerUpdate({.LayerIndex = i, .ChoiceIndex = choice});
  }
}

void VoruDeredurMapController::ZoomCamera() {
  Ref<CakeFraming> framing = _virtualCamera ? _virtualCamera->Get<CakeFraming>() : nullptr;
  if (framing && _dessertIndexForAssets < std::ssize(_customCameraZoomValues))
    framing->SetMinimumSize(_customCameraZoomValues.at(_dessertIndexForAssets));
}

void VoruDeredurMapController::Cleanup() {
  for (const auto& [number, layer] : _instantiatedPropGroups) layer->Object()->Destroy();
  _instantiatedPropGroups.clear();
  _currentHighlightEffectAnimator = nullptr;
  _updateQueue.clear();
  _waitingHighlight.reset();
  _waitingAppearances.clear();
}

VoruDeredurMapController::Group VoruDeredurMapController::LayerAt(int layerIndex) const {
  auto found = _instantiatedPropGroups.find(layerIndex);
  return found == _instantiatedPropGroups.end() ? nullptr : found->second;
}

// Events of the kitchen's display.

void VoruDeredurMapController::OnCakeDecoratorLayerUpdate(const CakeDecoratorLayerUpdate& event) {
  if (Group layer = LayerAt(event.LayerIndex))
    layer->SetupProps(event.ChoiceIndex + 1, false);
  else
    _updateQueue[event.LayerIndex] = event;
}

void VoruDeredurMapController::OnPreview(const CakeCollectionPreviewUpdate& event) {
  if (!_loadingPropGroups.empty()) return;
  event.Handled = true;
  DessertReference wanted(event.EpisodeIndex, event.DessertIndex);
  const bool isShown =
      wanted.EpisodeIndex == _cake.EpisodeIndex && wanted.DessertIndex == _cake.DessertIndex;
  if (isShown && !Assets::Has<Template>(_missingLayer)) return;
  _missingLayer.clear();
  Cleanup();
  _cake = wanted;
  Init();
}

void VoruDeredurMapController::OnChangeState(const CakeDecoratorChangeState& event) {
  if ((event.IsDecorating && event.CurrentChoiceIndex >= 0) || Manager()->EventCompleted())
    StopHighlightEffect();
  else if (event.IsDecorating)
    HighlightNextLayer(event.CurrentDecoratingLayer);
}

void VoruDeredurMapController::OnChoiceAccept(const CakeDecoratorChoiceAccept& event) {
  if (!event.Redecorating) ReplayAppearance(event.LayerIndex);
}

/// The player has already seen the layer's pattern, so it does not drop in. It hops, with those
/// above it.
void VoruDeredurMapController::ReplayAppearance(int layerIndex) {
  if (!LayerAt(layerIndex)) {
    _waitingAppearances.insert(layerIndex);
    return;
  }
  for (const auto& [index, layer] : _instantiatedPropGroups) {
    Ref<CustomProp> model = index < layerIndex ? nullptr : layer->GetCustomProp(0);
    if (!model) continue;
    if (index == layerIndex) model->SetupVFX();
    model->Hop();
  }
}

void VoruDeredurMapController::OnDessertFinished(const CakeDecoratorDessertFinished& event) {
  Motions::After(Object(), _cakeFinishedEffectDelaySeconds,
                 [this, cake = event.DessertIndex] { InstantiateEffectOnFinishedCake(cake); });
}

void VoruDeredurMapController::OnLayerFingerTap(int layerIndex) {
  CakeDecoratorLayerClick click;
  click.LayerIndex = layerIndex;
  click.PropObject = LayerAt(layerIndex)->Object();
  Events::Raise(click);
}

// Highlight and effects.

void VoruDeredurMapController::HighlightNextLayer(int layerIndex) {
  if (layerIndex < 0) layerIndex = Manager()->LayerIndex();
  Group layer = LayerAt(layerIndex);
  if (!layer) {
    StopHighlightEffect();
    _waitingHighlight = layerIndex;
    return;
  }
  Ref<SpriteRenderer> glow;
  for (const Ref<SceneObject>& part : layer->Object()->Children()) {
    if (!glow) glow = part->Get<SpriteRenderer>();
  }
  if (!glow) return;
  Ref<Animator> animator = glow->Object()->GetOrAdd<Animator>();
  if (animator == _currentHighlightEffectAnimator) return;
  StopHighlightEffect();
  animator->SetFile(_highlightEffect);
  _currentHighlightEffectAnimator = animator;
  int inner = glow->Object()->ChildCount();
  Ref<SceneObject> last = inner > 0 ? glow->Object()->Child(inner - 1) : nullptr;
  Ref<SpriteRenderer> follower = last ? last->Get<SpriteRenderer>() : nullptr;
  if (follower && !last->Get<FadeSpriteRendererWithParent>())
    last->Add<FadeSpriteRendererWithParent>()->Init(glow, follower);
}

void VoruDeredurMapController::StopHighlightEffect() {
  _waitingHighlight.reset();
  if (_currentHighlightEffectAnimator) _currentHighlightEffectAnimator->SetTrigger("stop");
  _currentHighlightEffectAnimator = nullptr;
}

void VoruDeredurMapController::InstantiateAmbientEffect(int dessertIndex) {
  if (_currentAmbientEffect) _currentAmbientEffect->Destroy();
  _currentAmbientEffect = nullptr;
  if (dessertIndex >= 0 && dessertIndex < std::ssize(_cakeAmbientEffects))
    _currentAmbientEffect = Templates::Make(_cakeAmbientEffects[dessertIndex], _propGroupParent);
}

void VoruDeredurMapController::InstantiateEffectOnFinishedCake(int dessertIndex) {
  if (Asset<Template> effect = OrFirst(_cakeFinishedEffects, dessertIndex))
    Templates::Make(effect, _propGroupParent);
}
