#include "Scripts/Board/Model/Portal.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Drawing/Sprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(Portal)

void Portal::Emit() {
  if (_portalParticles && !_portalParticles->IsPlaying() && !VFXManager::IsSilent())
    _portalParticles->Play();
}

void Portal::SetColor(int groupIdx) {
  if (_colors.empty()) return;
  for (const auto& renderer : _spritesToColor) {
    if (renderer) renderer->SetColor(_colors[groupIdx % _colors.size()]);
  }
}

void Portal::SetShape(int portalIdx) {
  if (_icon && !_shapes.empty()) _icon->SetSprite(_shapes[portalIdx % _shapes.size()]);
}
