#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Engine/Walking/NavAgent.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// Sends the map's characters from one place to another.

namespace {

/// Ends with the walk, or at once without `waitForMoveComplete`.
class WalkAction : public GraphAction {
  FIELDS(GraphAction, agent, characterName, targetPosition, targetObject, hurry,
         waitForMoveComplete)

 public:
  void OnEnter(const Finisher& finish) override {
    Ref<CharacterMover> character = FindCharacter(characterName, OrOwner(agent));
    if (!character) return finish();
    Vector3 destination = targetObject ? targetObject->Position() : targetPosition;
    // The walk can outlast the state, so it keeps this action's memory.
    auto atEnd = [this, kept = std::make_shared<Keeper>(this), character, finish](bool arrived) {
      if (finish.IsValid() || !waitForMoveComplete) OnWalkEnd(*character, arrived);
      finish();
    };
    character->MoveCharacter(destination, hurry, atEnd);
    if (!waitForMoveComplete) finish();
  }

 protected:
  virtual void OnWalkEnd(CharacterMover& character, bool hasArrived) = 0;

 private:
  Ref<SceneObject> agent;
  Characters characterName = Characters::None;
  Vector3 targetPosition;
  Ref<SceneObject> targetObject;
  bool hurry = false, waitForMoveComplete = true;
};

/// Sends "RESET" if no way leads to the target.
class MoveCharacterToPosition : public WalkAction {
  void OnWalkEnd(CharacterMover&, bool hasArrived) override {
    if (!hasArrived) Send("RESET");
  }
};
REGISTER(MoveCharacterToPosition)

/// After the walk, even an unfinished one, the character turns and begins to do something.
class MoveAndOrientCharacter : public WalkAction {
  FIELDS(WalkAction, orientToDegree, orientTime, animParameter, animTriggerOrEnable, propKey,
         interactivePropIndex, interactivePropAnimate)

  void OnWalkEnd(CharacterMover& character, bool) override {
    character.OrientCharacter(orientToDegree, orientTime);
    if (!animParameter.empty() && animTriggerOrEnable)
      character.SetAnimationTrigger(animParameter);
    else if (!animParameter.empty())
      character.SetBool(animParameter, false, 0);
    if (propKey.empty()) return;
    Events::Raise(InteractivePropActionEvent{.propName = propKey,
                                             .index = interactivePropIndex,
                                             .start = true,
                                             .animationTrigger = interactivePropAnimate});
  }

  float orientToDegree = 0, orientTime = 0;
  std::string animParameter;
  bool animTriggerOrEnable = false;
  std::string propKey;
  int interactivePropIndex = 0;
  std::string interactivePropAnimate;
};
REGISTER(MoveAndOrientCharacter)

class StopCharacter : public CharacterAction {
  void Act(CharacterMover& character) override { character.Stop(); }
};
REGISTER(StopCharacter)

/// Jumps to an object. The curve gives the height and the duration.
class CharacterJump : public GraphAction {
  FIELDS(GraphAction, CharacterName, Agent, TargetObject, JumpCurve, WaitForJumpComplete)

 public:
  void OnEnter(const Finisher& finish) override {
    Ref<CharacterMover> character = FindCharacter(CharacterName, OrOwner(Agent));
    Ref<IsoObject> body = character ? character->Object()->GetBelow<IsoObject>() : nullptr;
    if (!body || !TargetObject || JumpCurve.IsEmpty()) return finish();
    Motions::MoveTo(character->Object(), TargetObject->Position(), JumpCurve.Length())
        .Ease(Easing::InSine);
    StartRoutine(&CharacterJump::Fly, body, finish);
    if (!WaitForJumpComplete) finish();
  }

 private:
  Task<> Fly(Ref<IsoObject> body, Finisher finish) {
    for (float time = 0; time <= JumpCurve.Length() && body; time += Clock::Delta()) {
      body->SetHeight(JumpCurve.At(time));
      co_await EndOfFrame();
    }
    if (body) body->SetHeight(0);
    finish();
  }

  Characters CharacterName = Characters::None;
  Ref<SceneObject> Agent, TargetObject;
  Curve JumpCurve;
  bool WaitForJumpComplete = true;
};
REGISTER(CharacterJump)

/// Only for characters who are on the map already.
class SetCharacterSpeed : public ImmediateAction {
  FIELDS(ImmediateAction, characterName, walkSpeed, runSpeed, hurry)

  void Act() override {
    if (auto found = CharacterManager::Instance()->GetActiveCharacter(characterName, false))
      found->UpdateMoveSpeed(walkSpeed, runSpeed, hurry);
    else
      DebugLog::LogWarning(ToText(characterName) + " is not loaded. Skipping action.");
  }

  Characters characterName = Characters::None;
  float walkSpeed = 0, runSpeed = 0;
  bool hurry = false;
};
REGISTER(SetCharacterSpeed)

class SetCharacterMoverAvoidanceRadius : public ImmediateAction {
  FIELDS(ImmediateAction, characterName, newAvoidanceRadius)

  void Act() override {
    if (Ref<CharacterMover> found = FindCharacter(characterName))
      found->navAgent->SetAvoidRadius(newAvoidanceRadius);
  }

  Characters characterName = Characters::None;
  float newAvoidanceRadius = 0;
};
REGISTER(SetCharacterMoverAvoidanceRadius)

}  // namespace
