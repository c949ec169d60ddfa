#pragma once

#include <functional>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Map/Characters/Character2D.h"

class Graph;

/// Stands at the root of every map character: walks, turns and animates it, and lets it use props.
class CharacterMover : public Component {
  FIELDS(Component)

 public:
  void MoveCharacter(const Vector3& point, bool hurry, std::function<void(bool)> moveCallback) {}
  void Stop() {}
  void SetPosition(Vector2 point, float yaw) {}
  void OrientCharacter(float degree, float time) {}
  void OrientCharacter(const Ref<SceneObject>& target, float time) {}
  void OrientToCamera() {}
  void ShowCharacter(bool visible, float duration) {}
  void DisableIdleBehavior() {}

  /// What it does when nobody tells it to do something; may be none.
  Ref<Graph> idleBehaviorFSM;
  Ref<SceneObject> chatBubbleAnchor;
  Characters characterName = Characters::None;
};
