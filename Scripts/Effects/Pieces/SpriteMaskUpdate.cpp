#include "Scripts/Effects/Pieces/SpriteMaskUpdate.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"

REGISTER(SpriteMaskUpdate)

void SpriteMaskUpdate::OnCreated() { Events::AddListener(this, &SpriteMaskUpdate::OnNewSprite); }

void SpriteMaskUpdate::OnNewSprite(const SpriteMaskUpdateEvent& msg) {
  if (!msg.SpriteTransform) return;
  if (msg.EventType == SpriteMaskUpdateEvent::Type::Unmask)
    Unmask(msg.SpriteTransform);
  else
    Mask(msg.SpriteTransform);
}

void SpriteMaskUpdate::Unmask(const Ref<SceneObject>& object) {
  std::erase_if(_liftedMasks, [](const auto& lifted) { return !lifted.first; });
  for (const Ref<SpriteMask>& mask : object->GetAllBelow<SpriteMask>()) {
    if (!mask->IsEnabled()) continue;
    mask->SetEnabled(false);
    _liftedMasks[object].push_back(mask);
  }
}

void SpriteMaskUpdate::Mask(const Ref<SceneObject>& object) {
  auto lifted = _liftedMasks.extract(object);
  if (!lifted) return;
  for (const Ref<SpriteMask>& mask : lifted.mapped()) {
    if (mask) mask->SetEnabled(true);
  }
}
