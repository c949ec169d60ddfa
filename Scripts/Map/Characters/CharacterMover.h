#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/Lookup/Character2D.h"

class AnimatedCharacterProp;
class Animator;
class Figure;
class Graph;
class InteractiveProp;
class NavAgent;
class RendererGroup;
struct DialogSequenceEvent;
struct InteractivePropEvent;

/// A walk has ended; `arrived` is false if no way led there.
struct CharacterArrivedEvent : GameEvent {
  Ref<SceneObject> characterObject;
  bool arrived = false;
};
/// A moment in a character's animation.
struct CharacterAnimationEvent : GameEvent {
  std::string animationName;
};

/// The things that a character's animations can use, by the names of their templates.
class CharacterInventory : public Component {
  FIELDS(Component, _animationProps)

 public:
  /// None, with an error in the log, if the character does not have it.
  Asset<Template> GetPropByName(const std::string& propName) const;

 private:
  std::vector<Asset<Template>> _animationProps;
};

/// The root component of every map character: walks, turns and animates it, and lets it use props.
/// Otherwise the idle graph directs it, and gets the events "Prop Select", "Prop Start", "TAP",
/// "GREET" and "RESET".
class CharacterMover : public Component {
  FIELDS(Component, animator, walkSpeed, runSpeed, defaultWalkSpeed, defaultRunSpeed, navAgent,
         chatBubbleAnchor, propTransform, altPropTransform, headPropTransform, pivot,
         idleBehaviorFSM, animatedProp, idleStates, _inventory)
  METHODS(AttachProp, AttachLeftProp, AttachPropToRoot, AttachPropFX, RemoveProps,
          RaiseAnimationEvent, SetIdleState, SetDebugAnimation)

 public:
  INNER_ENUM(AttachPoint, RightArm, LeftArm, Head, Root)

  // Walking.

  /// Begins when the animation allows it. The callback gets whether the character has arrived,
  /// unless it is stopped or sent elsewhere.
  void MoveCharacter(const Vector3& point, bool hurry, std::function<void(bool)> moveCallback);
  void Stop();
  void SetPosition(Vector2 point, float yaw);
  void UpdateMoveSpeed(float move, float run, bool hurry);
  bool IsNearPosition(Vector2 point) const;

  // Turning: 0 shows its back, 90 looks to the right, 180 to us.

  float Yaw() const { return _yaw; }
  void SetYaw(float degree);
  void OrientCharacter(float degree, float time);
  void OrientCharacter(const Ref<SceneObject>& target, float time);
  void OrientToCamera() { OrientCharacter(185, 0.5f); }
  void FinishTurning() { _turn.Stop(true); }

  // Looks.

  void SetRandomIdleState();
  void SetIdleState(int idle);
  void SetDebugAnimation(int debugID);
  void SetAnimationTrigger(const std::string& trigger);
  void SetTrigger(const std::string& parameter, float delay);
  void SetBool(const std::string& parameter, bool value, float delay);
  void DoLayerWeight(int layerIndex, float layerWeight, float lerpTime);
  /// Fades the character. While out of sight, it neither walks nor stands in anybody's way.
  void ShowCharacter(bool visible, float duration);
  void EnableRenderers(bool enable);
  void RaiseAnimationEvent(const std::string& animation);

  // Carried things.

  /// None if there is no template.
  Ref<SceneObject> Attach(const Asset<Template>& source, AttachPoint point);
  // By their names in the inventory.
  void AttachProp(const std::string& propName) { AttachNamed(propName, AttachPoint::RightArm); }
  void AttachLeftProp(const std::string& propName) { AttachNamed(propName, AttachPoint::LeftArm); }
  void AttachPropToRoot(const std::string& propName) { AttachNamed(propName, AttachPoint::Root); }
  /// A thing that stays where it appeared.
  struct PropMoment {
    std::string prop;
    AttachPoint point = AttachPoint::RightArm;
    RECORD(prop, point)
  };
  void AttachPropFX(const PropMoment& moment);
  /// Removes all whose names contain the text.
  void RemoveProps(const std::string& propToBeRemoved);

  // Idle behaviour.

  void DisableIdleBehavior();
  /// The prop to which the character walks or that it uses.
  const Ref<InteractiveProp>& ActiveProp() const { return _activeProp; }
  void FinishPropInteraction();

  bool LockPropInteraction = false;  ///< ignores all props

  Ref<Animator> animator;
  Ref<NavAgent> navAgent;
  /// What the character does by itself. May be none.
  Ref<Graph> idleBehaviorFSM;
  Ref<SceneObject> chatBubbleAnchor;
  Characters characterName = Characters::None;

 protected:
  void OnCreated() override;
  void OnDeactivated() override;
  void OnDestroyed() override;

 private:
  using Callback = std::function<void(bool)>;

  Task<> DelayMove(Vector2 point);
  Task<> StartLocomotion();
  void LeaveProp();
  void FreeWaypoint();
  Ref<SceneObject> AttachNamed(const std::string& propName, AttachPoint point);

  void OnPropSelected(const InteractivePropEvent& event);
  void ArriveAtProp(const InteractivePropEvent& event, bool hasArrived);
  Task<> GiveUpProp();
  Vector2 StandPointOf(const InteractiveProp& prop) const;

  void OnDialogSequence(const DialogSequenceEvent& event);
  void EnableIdleBehavior();

  float walkSpeed = 0.8f, runSpeed = 3;
  float defaultWalkSpeed = 0.8f, defaultRunSpeed = 3;
  Ref<SceneObject> propTransform, altPropTransform, headPropTransform;  // arms and head
  Ref<SceneObject> pivot;  // carries the figure; what turns and fades hangs on it
  Ref<AnimatedCharacterProp> animatedProp;
  int idleStates = 1;
  Ref<CharacterInventory> _inventory;

  Ref<Figure> _figure;
  Ref<RendererGroup> _group;
  float _yaw = 180;
  bool _isSeenFromSide = false;
  Motion _turn, _fade;
  std::map<int, float> _layerWeights;
  std::vector<Ref<SceneObject>> _propObjects;
  float _defaultAvoidRadius = 0;

  Callback onMoveComplete;
  Callback _arriveAtProp;  // while a walk to a prop is being set up
  Ref<InteractiveProp> _activeProp;
  Task<> _delayMove, _locomotion;
};
