/*
 * Moves, turns, fades and equips a map character, and lets it use props. A walk runs in stages:
 * MoveCharacter stores the callback, DelayMove waits for the animation and gives the point to the
 * nav agent, and StartLocomotion then turns the figure and feeds the speed to the animator until
 * the path ends. A selected prop uses the same walk, with ArriveAtProp put ahead of the caller's
 * callback. Walks and timed turns both change the direction through SetYaw, so a beginning walk
 * cancels a turn. Dialog sequences switch the idle graph off and on again, and switching it off
 * also ends the walk and gives up props and the waypoint.
 */
#include "Scripts/Map/Characters/CharacterMover.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Core/Chance.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Engine/Walking/NavAgent.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Map/Characters/AnimatedCharacterProp.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Characters/WaypointManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

REGISTER(CharacterMover)
REGISTER(CharacterInventory)

namespace {

// Degrees in one radian: multiply to get degrees, divide to get radians.
constexpr float Degrees = 180 / std::numbers::pi_v<float>;

// With x as the first argument, 0 points along +y and angles grow clockwise: (1, 0) gives 90, (0,
// -1) gives 180 and (-1, 0) gives -90.
float YawOf(Vector2 direction) { return std::atan2(direction.x, direction.y) * Degrees; }

/// The shorter way round.
float Turn(float from, float to) { return std::remainder(to - from, 360.f); }

}  // namespace

void CharacterMover::OnCreated() {
  _figure = Object()->GetBelow<Figure>(true);
  _group = Get<RendererGroup>();
  if (!animator) DebugLog::LogError("Character mover is missing animator component");
  // Kept because ShowCharacter sets the agent's radius to 0 while the character is hidden and
  // needs this value to restore it.
  if (navAgent) _defaultAvoidRadius = navAgent->AvoidRadius();
  Events::AddListener(this, &CharacterMover::OnPropSelected);
  Events::AddListener(this, &CharacterMover::OnDialogSequence);
  // Passes the starting direction on to the figure, so it has to come after the figure is looked
  // up.
  SetYaw(_yaw);
}

void CharacterMover::OnDeactivated() {
  RemoveProps("");
  if (navAgent) navAgent->Stop();
}

void CharacterMover::OnDestroyed() {
  FreeWaypoint();
  FinishPropInteraction();
}

// Walking.

void CharacterMover::MoveCharacter(const Vector3& point, bool hurry, Callback moveCallback) {
  Motions::StopAllOf(Object());
  // Also clears `_activeProp`, which is why OnPropSelected sets the new prop after this call.
  LeaveProp();
  // Takes the prop handler out of `_arriveAtProp`, so it belongs to this walk and a later plain
  // walk does not inherit it. On arrival the prop is handled first, then the caller's callback,
  // then the event goes out.
  onMoveComplete = [this, arrive = std::exchange(_arriveAtProp, {}),
                    moveCallback = std::move(moveCallback)](bool hasArrived) {
    if (arrive) arrive(hasArrived);
    if (moveCallback) moveCallback(hasArrived);
    Events::Raise(CharacterArrivedEvent{.characterObject = Object(), .arrived = hasArrived});
  };
  // A maximum of 0 means that ShowCharacter has hidden the character; a new walk must not set it
  // moving again.
  if (navAgent->MaxSpeed() > 0) navAgent->SetMaxSpeed(hurry ? runSpeed : walkSpeed);
  _delayMove.Stop();
  _delayMove = {};
  // On an inactive object no walk begins, and the callback is not called.
  if (Object()->IsActive()) _delayMove = StartRoutine(&CharacterMover::DelayMove, point.Flat());
}

/// Waits until the current animation allows it.
Task<> CharacterMover::DelayMove(Vector2 point) {
  co_await Until([this] { return animator->HasTag("Locomotion"); });
  // Runs a copy of the callback, because the callback may start another walk and so replace
  // `onMoveComplete` while it is still running.
  navAgent->SetDestination(point, [this](bool hasArrived) {
    if (Callback onComplete = onMoveComplete) onComplete(hasArrived);
  });
  // The loop in StartLocomotion ends as soon as there is no path, so the destination must be set
  // before it starts.
  _locomotion.Stop();
  _locomotion = StartRoutine(&CharacterMover::StartLocomotion);
}

Task<> CharacterMover::StartLocomotion() {
  _turn.Stop();
  while (navAgent->HasPath()) {
    float most = navAgent->RotateSpeed() * Clock::Delta();
    // Turns by at most `most` degrees a frame, the shorter way: from 170 towards -170 the
    // difference is 20, so with a limit of 6 the next yaw is 176. At speed 0 the yaw is left
    // alone.
    if (navAgent->CurrentSpeed() > 0)
      SetYaw(_yaw + std::clamp(Turn(_yaw, YawOf(navAgent->MovingDirection())), -most, most));
    animator->SetFloat("forward", navAgent->CurrentSpeed());
    co_await NextFrame();
  }
  animator->SetFloat("forward", 0);
}

// Stopping the routine skips its last line, so "forward" is set to 0 here as well.
// `onMoveComplete` stays, and OnPropSelected can still run it for a prop that has been reached.
void CharacterMover::Stop() {
  navAgent->Stop();
  _delayMove.Stop();
  _locomotion.Stop();
  animator->SetFloat("forward", 0);
}

void CharacterMover::SetPosition(Vector2 point, float yaw) {
  navAgent->Stop();
  Object()->SetPosition(Vector3(point));
  // A turn still running would overwrite the new yaw in its next step.
  _turn.Stop();
  SetYaw(yaw);
}

// The two speeds are kept for later walks, and one of them applies to the current walk at once.
// EnableIdleBehavior goes back to the defaults.
void CharacterMover::UpdateMoveSpeed(float move, float run, bool hurry) {
  walkSpeed = move, runSpeed = run;
  navAgent->SetMaxSpeed(hurry ? run : move);
}

bool CharacterMover::IsNearPosition(Vector2 point) const {
  Vector2 way = point - navAgent->Position();
  return Dot(way, way) < navAgent->StoppingDistance();
}

// Turning.

void CharacterMover::SetYaw(float degree) {
  // Keeps the yaw between -180 and 180, so 185 is stored as -175.
  _yaw = std::remainder(degree, 360.f);
  if (!_figure) return;
  Vector2 direction{std::sin(_yaw / Degrees), std::cos(_yaw / Degrees)};
  // Between two views, keeps the one that is shown.
  direction.x *= _isSeenFromSide ? 1.15f : 0.87f;
  // The factors move the switch away from 45 degrees. Turning from 0, the side view begins at
  // about 49 degrees; turning back, it holds until about 41. This keeps the figure from flickering
  // between views near the diagonal.
  _isSeenFromSide = std::abs(direction.x) > std::abs(direction.y);
  _figure->SetDirection(direction);
}

void CharacterMover::OrientCharacter(float degree, float time) {
  _turn.Stop();
  if (time <= 0) return SetYaw(degree);
  // The end value may lie outside the range, which SetYaw corrects: from -175 to 90 the shorter
  // way is -95, so the motion ends at -270, stored as 90.
  _turn = Motions::Number(pivot, _yaw, _yaw + Turn(_yaw, degree), time,
                          [this](float yaw) { SetYaw(yaw); });
}

void CharacterMover::OrientCharacter(const Ref<SceneObject>& target, float time) {
  OrientCharacter(YawOf((target->Position() - Object()->Position()).Flat()), time);
}

// Looks.

void CharacterMover::SetRandomIdleState() {
  SetIdleState(idleStates > 0 ? Chance::Range(0, idleStates) : 0);
}

void CharacterMover::SetIdleState(int idle) {
  animator->SetFloat("idleBlend", static_cast<float>(idle));
}

void CharacterMover::SetDebugAnimation(int debugID) { animator->SetInt("debug", debugID); }

void CharacterMover::SetAnimationTrigger(const std::string& trigger) {
  animator->SetTrigger(trigger);
}

void CharacterMover::SetTrigger(const std::string& parameter, float delay) {
  if (delay == 0) return animator->SetTrigger(parameter);
  Motions::After(nullptr, delay, Bind([this, parameter] { animator->SetTrigger(parameter); }));
}

void CharacterMover::SetBool(const std::string& parameter, bool value, float delay) {
  if (delay == 0) return animator->SetBool(parameter, value);
  Motions::After(nullptr, delay,
                 Bind([this, parameter, value] { animator->SetBool(parameter, value); }));
}

void CharacterMover::DoLayerWeight(int layerIndex, float layerWeight, float lerpTime) {
  // A layer that has not been blended here before is taken to be at weight 1. The motion may keep
  // the reference, as adding other layers to a std::map does not move its entries.
  float& weight = _layerWeights.try_emplace(layerIndex, 1.f).first->second;
  Motions::Number(pivot, weight, layerWeight, lerpTime, [this, layerIndex, &weight](float now) {
    animator->SetLayerWeight(layerIndex, weight = now);
  });
}

void CharacterMover::ShowCharacter(bool visible, float duration) {
  if (!_figure || !_group)
    return DebugLog::LogWarning(Format("{0} missing renderer.", Object()->Name()));
  _fade.Stop();
  // MoveCharacter reads this 0 as a sign that the character is hidden.
  navAgent->SetMaxSpeed(visible ? walkSpeed : 0);
  navAgent->SetAvoidRadius(visible ? _defaultAvoidRadius : 0);
  if (visible) EnableRenderers(true);
  // Starts from the present alpha, so a fade that is reversed halfway does not jump. Renderers go
  // on before a fade in, but off only at the end of a fade out.
  _fade = Motions::Number(pivot, _group->Alpha(), visible ? 1 : 0, duration,
                          [this](float alpha) { _group->SetAlpha(alpha); });
  _fade.OnEnd([this, visible] {
    if (!visible) EnableRenderers(false);
  });
}

void CharacterMover::EnableRenderers(bool enable) {
  for (const Ref<Renderer>& renderer : Object()->GetAllBelow<Renderer>(true))
    renderer->SetEnabled(enable);
}

void CharacterMover::RaiseAnimationEvent(const std::string& animation) {
  Events::Raise(CharacterAnimationEvent{.animationName = animation});
}

// Carried things.

Asset<Template> CharacterInventory::GetPropByName(const std::string& propName) const {
  auto found = std::ranges::find(_animationProps, propName, &Asset<Template>::Key);
  if (found != _animationProps.end()) return *found;
  DebugLog::LogError("Missing Character Prop " + propName);
  return {};
}

Ref<SceneObject> CharacterMover::Attach(const Asset<Template>& source, AttachPoint point) {
  if (!source) return nullptr;
  // Must keep the order of AttachPoint, whose value is the index: right arm, left arm, head, root.
  const Ref<SceneObject>* parents[] = {&propTransform, &altPropTransform, &headPropTransform,
                                       &pivot};
  Ref<SceneObject> made = Templates::Make(source, *parents[static_cast<int>(point)]);
  if (!made) return nullptr;
  made->SetLocalPosition({});
  made->SetLocalRotation({});
  // RemoveProps finds the things to destroy in this list.
  _propObjects.push_back(made);
  return made;
}

Ref<SceneObject> CharacterMover::AttachNamed(const std::string& propName, AttachPoint point) {
  return _inventory ? Attach(_inventory->GetPropByName(propName), point) : nullptr;
}

// Made at the attach point to get its place, then hung beside the character so that it does not
// follow its steps. It stays in `_propObjects`, so RemoveProps can still take it away.
void CharacterMover::AttachPropFX(const PropMoment& moment) {
  if (auto made = AttachNamed(moment.prop, moment.point)) made->SetParent(Object()->Parent());
}

void CharacterMover::RemoveProps(const std::string& propToBeRemoved) {
  // Entries whose object is already gone are dropped too, whatever the text.
  std::erase_if(_propObjects, [&](const Ref<SceneObject>& prop) {
    if (prop && prop->Name().find(propToBeRemoved) == std::string::npos) return false;
    if (prop) prop->Destroy();
    return true;
  });
  // Happens for any text, even if no name matched.
  if (animatedProp) animatedProp->DisableAnimatedProp();
}

// Used props.

void CharacterMover::LeaveProp() {
  // Cleared before the prop is told, so code that runs during FinishInteraction already sees no
  // active prop.
  if (Ref<InteractiveProp> left = std::exchange(_activeProp, nullptr)) left->FinishInteraction();
}

// Without an active prop this returns early and leaves LockPropInteraction as it is.
void CharacterMover::FinishPropInteraction() {
  if (!_activeProp) return;
  LeaveProp();
  LockPropInteraction = false;
}

// Turns the point meant for the agent's centre into one for the object's own position: with a
// centre offset of 0.2, a stand point at y 5 gives 4.8.
Vector2 CharacterMover::StandPointOf(const InteractiveProp& prop) const {
  return prop.StandPoint().Flat() - Vector2(0, navAgent->CenterOffset().y);
}

void CharacterMover::OnPropSelected(const InteractivePropEvent& event) {
  if (event.characterName != Object()->Name() || LockPropInteraction ||
      QuestManager::Instance().InQuestSequence())
    return;
  // The same prop was selected again. Farther than about 0.26 units away (0.07 is a squared
  // distance), the character hurries; nearer, the arrival is run again.
  if (event.prop == _activeProp) {
    Vector2 way = StandPointOf(*event.prop) - Object()->Position().Flat();
    if (Dot(way, way) > 0.07f) return navAgent->SetMaxSpeed(runSpeed);
    if (Callback onComplete = onMoveComplete) onComplete(true);
    return;
  }
  // Set before MoveCharacter, which takes it into the callback of the walk.
  _arriveAtProp = [this, event](bool hasArrived) { ArriveAtProp(event, hasArrived); };
  if (idleBehaviorFSM) idleBehaviorFSM->Raise("Prop Select");
  Stop();
  MoveCharacter(event.prop->StandPoint(), false, {});
  _activeProp = event.prop;
}

void CharacterMover::ArriveAtProp(const InteractivePropEvent& event, bool hasArrived) {
  // Ends the walking loop first, as it would otherwise go on setting the yaw against the turn
  // below.
  Stop();
  // The prop may have been given up on the way, so it is taken from the event again. If that is
  // empty too, the attempt is given up.
  if (!_activeProp) _activeProp = event.prop;
  if (!hasArrived || !_activeProp) {
    StartRoutine(&CharacterMover::GiveUpProp);
    return;
  }
  const InteractiveProp& prop = *_activeProp;
  // An orientation of 0 counts as not given, and the character then faces the prop itself.
  if (prop.CharacterOrientation() != 0)
    OrientCharacter(prop.CharacterOrientation(), 0.25f);
  else
    OrientCharacter(prop.Object(), 0.25f);
  Vector2 stand = StandPointOf(prop), way = stand - Object()->Position().Flat();
  // Closes a gap of up to about 0.32 units; from farther away the character stays where it
  // stopped.
  if (Dot(way, way) < 0.1f) Object()->SetPosition(Vector3(stand));
  // Set before "Prop Start" is raised, so that the graph has the trigger when the event comes.
  if (idleBehaviorFSM) idleBehaviorFSM->Set("animationTrigger", prop.CharacterTrigger());
  _activeProp->StartInteraction();
  if (event.callback) event.callback();
  if (idleBehaviorFSM) idleBehaviorFSM->Raise("Prop Start");
}

// The prop is released at once, but the graph and the animator are reset a frame later, outside
// the arrival callback that led here.
Task<> CharacterMover::GiveUpProp() {
  LeaveProp();
  co_await NextFrame();
  if (idleBehaviorFSM) idleBehaviorFSM->Raise("RESET");
  animator->SetTrigger("reset");
}

// Idle behaviour.

void CharacterMover::FreeWaypoint() {
  // The graph's "target" variable holds the taken waypoint. The map's manager may already be gone
  // when a character is destroyed.
  if (!idleBehaviorFSM || !MapGeometryManager::Exists()) return;
  if (auto manager = MapGeometryManager::Instance()->waypointManager)
    manager->FreeWaypoint(idleBehaviorFSM->GetObject("target"));
}

void CharacterMover::DisableIdleBehavior() {
  if (!idleBehaviorFSM || !idleBehaviorFSM->IsEnabled()) return;
  // Switched off before the cleanup, so the graph cannot give new orders in the middle of it.
  idleBehaviorFSM->SetEnabled(false);
  Stop();
  animator->Restart();
  RemoveProps("");
  FreeWaypoint();
  FinishPropInteraction();
}

void CharacterMover::EnableIdleBehavior() {
  if (idleBehaviorFSM) idleBehaviorFSM->SetEnabled(true);
  // Drops speeds that were set through UpdateMoveSpeed, for example during a scene.
  UpdateMoveSpeed(defaultWalkSpeed, defaultRunSpeed, false);
}

void CharacterMover::OnDialogSequence(const DialogSequenceEvent& event) {
  using Type = DialogSequenceEvent::EventType;
  if (event.Type == Type::SequenceStart) return DisableIdleBehavior();
  if (event.Type != Type::SequenceComplete) return;
  // In this mode the idle graph stays off after the sequence.
  if (GameManager::Exists() &&
      HasAny(GameManager::Instance()->CurrentMetaGameMode(), MetaGameMode::LADDER))
    return;
  // Both must hold: the event asks for it, and the character is in the stored cast. Others go back
  // to their idle behaviour even when the flag is set.
  bool staysStill = event.DoNotTriggerIdle &&
                    std::ranges::count(CharacterManager::Instance()->GetStoredSequenceCharacters(),
                                       characterName);
  if (!staysStill) EnableIdleBehavior();
}
