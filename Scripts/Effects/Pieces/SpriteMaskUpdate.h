#pragma once

#include <map>
#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/Events.h"

class SpriteMask;

/// An object may be seen wherever it flies, or is cut to its masks again.
struct SpriteMaskUpdateEvent : GameEvent {
  enum class Type { Mask, Unmask };
  Type EventType = Type::Mask;
  Ref<SceneObject> SpriteTransform;
};

/// Takes the masks off an object for the time of its flight.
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
