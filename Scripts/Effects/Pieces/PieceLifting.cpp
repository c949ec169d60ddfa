#include "Scripts/Effects/Pieces/PieceLifting.h"

#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/SceneObjectUtils.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"
#include "Scripts/Effects/Pieces/SpriteMaskUpdate.h"

using namespace Constants;

namespace {

struct Plane {
  const char *renderLayer, *sortingLayer;
};
constexpr Plane OnBoard{BoardRaycastLayerName, BoardGemsSortingLayerName};
/// In the order of `PieceHeight`.
constexpr Plane Heights[] = {{EffectsRaycastLayerName, BoardGemsSortingLayerName},
                             {EffectsRaycastLayerName, BoardEffectsSortingLayerName},
                             {EffectsOverUIRaycastLayerName, "UI"}};

void ShowOn(const Ref<BoardBaseObject>& piece, const Plane& plane) {
  SceneObjectUtils::SetSceneObjectLayerRecursively(piece->Object(), plane.renderLayer);
  piece->UpdateSpriteSortingLayer(plane.sortingLayer);
}

}  // namespace

void Lift(const Ref<BoardBaseObject>& piece, PieceHeight height) {
  SetMasked(piece, false);
  ShowOn(piece, Heights[static_cast<int>(height)]);
  if (auto item = piece->Get<PooledItem>()) item->OnNextReturn([piece] { PutDown(piece); });
}

void PutDown(const Ref<BoardBaseObject>& piece) {
  SetMasked(piece, true);
  ShowOn(piece, OnBoard);
}

void SetMasked(const Ref<BoardBaseObject>& piece, bool masked) {
  using enum SpriteMaskUpdateEvent::Type;
  Events::Raise(SpriteMaskUpdateEvent{.EventType = masked ? Mask : Unmask,
                                      .SpriteTransform = piece->Object()});
}
