#pragma once

#include <map>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/Events.h"

class SpriteMask;

/// Asks to switch an object's masks off or on.
struct SpriteMaskUpdateEvent : GameEvent {
  enum class Type { Mask, Unmask };
  Type EventType = Type::Mask;
  Ref<SceneObject> SpriteTransform;
};

/// Switches an object's masks off while it flies.
class SpriteMaskUpdate : public Component {
  FIELDS(Component)

 protected:
  void OnCreated() override;

 private:
  void OnNewSprite(const SpriteMaskUpdateEvent& msg);
  void Unmask(const Ref<SceneObject>& object);
  void Mask(const Ref<SceneObject>& object);

  std::map<Ref<SceneObject>, std::vector<Ref<SpriteMask>>> _liftedMasks;
};
