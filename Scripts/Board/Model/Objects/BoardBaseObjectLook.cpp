// What is seen of a piece: its picture, its place in the drawing order, its clips and effects.

#include "Engine/Drawing/Layers.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

std::shared_ptr<const Clip> FindClip(const std::string& name) {
  return Assets::Has<Clip>(name) ? Assets::Get<Clip>(name) : nullptr;
}

}  // namespace

void BoardBaseObject::ShowSprite(bool show) {
  if (_renderer) _renderer->SetEnabled(show);
}

void BoardBaseObject::UpdateSprite(Asset<Sprite> sprite) {
  if (_renderer) _renderer->SetSprite(std::move(sprite));
}

void BoardBaseObject::UpdateSpriteSortingOrder(int order) {
  if (_sortingGroup)
    _sortingGroup->SortAsOne(_sortingGroup->SortingLayer(), order * OrdersPerRow);
  else if (_renderer)
    _renderer->SetOrder(order * OrdersPerRow);
}

void BoardBaseObject::UpdateSpriteSortingLayer(const std::string& layerName) {
  if (_sortingGroup)
    _sortingGroup->SortAsOne(Layers::Sorting(layerName), _sortingGroup->Order());
  else if (_renderer)
    _renderer->SetSortingLayer(Layers::Sorting(layerName));
}

Quaternion BoardBaseObject::GetResetQuaternion() const {
  if (Info.PieceDirection == BoardPieceDirection::Right) return {};
  return Quaternion::Euler(0, 0, -90.f * static_cast<int>(Info.PieceDirection));
}

void BoardBaseObject::ResetRotation() { Object()->SetRotation(GetResetQuaternion()); }

float BoardBaseObject::GetClipLength(const std::string& clip) const {
  auto found = _animation ? FindClip(clip) : nullptr;
  return found ? found->length : 0;
}

float BoardBaseObject::AnimationPlay(const std::string& anim) {
  auto clip = _animation ? FindClip(anim) : nullptr;
  if (!clip) return 0;
  // Plays the clip at its own speed, however fast the game runs.
  float scale = Clock::Scale();
  if (!VFXManager::IsSilent()) {
    AnimationStop();
    _animation->Play(clip, scale > 0 ? 1 / scale : 1);
    _playedClip = anim;
  }
  return clip->length * scale;
}

void BoardBaseObject::AnimationStop() {
  if (!_animation) return;
  _animation->Stop();
  _playedClip.clear();
  const Ref<SceneObject>& body = _animation->Object();
  if (body == Object()) return;
  body->SetLocalPosition({});
  body->SetLocalRotation({});
  body->SetLocalScale({1, 1, 1});
}

bool BoardBaseObject::AnimationIsPlaying() const { return _animation && _animation->IsPlaying(); }

void BoardBaseObject::AddFx(Ref<PooledItem> item) {
  if (item) _fxParticles.emplace_back(item, item->Number());
}

void BoardBaseObject::ClearEffects() {
  for (const auto& [item, number] : std::exchange(_fxParticles, {})) {
    if (item && item->Number() == number) item->ReturnToPool();
  }
  AnimationStop();
}

void BoardBaseObject::DeActivate(float delay) {
  DelayCall(
      [this] {
        if (std::exchange(IsActivated, false)) ClearEffects();
      },
      delay);
}
