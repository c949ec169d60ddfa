#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// Animations of the map's characters, and what they hold.

namespace {

// Animations.

class PlayCharacterAnimation : public ImmediateAction {
  FIELDS(ImmediateAction, CharacterName, animationState, parameter, value, Delay)

  void Act() override {
    auto play = [=, name = CharacterName, state = animationState, flag = parameter, set = value] {
      Ref<CharacterMover> character = FindCharacter(name);
      if (!character) return;
      if (!flag.empty()) character->SetBool(flag, set, 0);
      character->animator->Play(state);
    };
    if (Delay <= 0)
      play();
    else
      Motions::After(nullptr, Delay, play);
  }

  Characters CharacterName = Characters::None;
  std::string animationState, parameter;
  bool value = false;
  float Delay = 0;
};
REGISTER(PlayCharacterAnimation)

class SetCharacterAnimatorBool : public ImmediateAction {
  FIELDS(ImmediateAction, CharacterName, parameter, Value, Delay)

  void Act() override {
    if (auto character = FindCharacter(CharacterName)) character->SetBool(parameter, Value, Delay);
  }

  Characters CharacterName = Characters::None;
  std::string parameter;
  bool Value = false;
  float Delay = 0;
};
REGISTER(SetCharacterAnimatorBool)

/// Uses the graph's own character if none is named.
class SetCharacterAnimatorTrigger : public ImmediateAction {
  FIELDS(ImmediateAction, CharacterName, parameter, Delay)

 protected:
  void Act() override { Trigger(CharacterName); }
  void Trigger(Characters name) {
    if (auto character = FindCharacter(name, GetGraph()->Object()))
      character->SetTrigger(parameter, Delay);
  }

 private:
  Characters CharacterName = Characters::None;
  std::string parameter;
  float Delay = 0;
};
REGISTER(SetCharacterAnimatorTrigger)

class SetMultipleCharacterAnimationTriggers : public SetCharacterAnimatorTrigger {
  FIELDS(SetCharacterAnimatorTrigger, characterList)

  void Act() override {
    for (Characters name : characterList) Trigger(name);
    SetCharacterAnimatorTrigger::Act();
  }

  std::vector<Characters> characterList;
};
REGISTER(SetMultipleCharacterAnimationTriggers)

/// A figure has one material for all its parts, number 0.
class SetCharacterMaterial : public CharacterAction {
  FIELDS(CharacterAction, material, materialID)

  void Act(CharacterMover& character) override {
    Ref<Figure> figure = character.Object()->GetBelow<Figure>(true);
    if (figure && materialID == 0)
      figure->SetMaterial(material.Get());
    else
      DebugLog::LogWarning(
          Format("{0} has no material {1}", character.Object()->Name(), materialID));
  }

  Asset<Material> material;
  int materialID = 0;
};
REGISTER(SetCharacterMaterial)

// Things that characters hold.

/// Gives a character something to hold. With `destroyOnExit`, takes everything away when the state
/// is left.
class AttachAction : public GraphAction {
  FIELDS(GraphAction, character, propTemplate, propInstance, destroyOnExit)

 public:
  void OnEnter(const Finisher& finish) override {
    _holder = FindHolder(character);
    if (_holder) Store(propInstance, _holder->Attach(propTemplate, Point()));
    finish();
  }
  void OnExit() override {
    if (destroyOnExit && _holder) _holder->RemoveProps("");
  }

 protected:
  virtual Ref<CharacterMover> FindHolder(const Ref<SceneObject>& object) const {
    return FindCharacter(Characters::None, object);
  }
  virtual CharacterMover::AttachPoint Point() const = 0;

 private:
  Ref<SceneObject> character;
  Asset<Template> propTemplate;
  Ref<SceneObject> propInstance;
  bool destroyOnExit = false;
  Ref<CharacterMover> _holder;
};

class AttachCharacterProp : public AttachAction {
  FIELDS(AttachAction, useLeft)

  CharacterMover::AttachPoint Point() const override {
    return useLeft ? CharacterMover::AttachPoint::LeftArm : CharacterMover::AttachPoint::RightArm;
  }

  bool useLeft = false;
};
REGISTER(AttachCharacterProp)

class AttachPropToPoint : public AttachAction {
  FIELDS(AttachAction, characterName, attachPoint)

  Ref<CharacterMover> FindHolder(const Ref<SceneObject>& object) const override {
    Ref<CharacterMover> named = FindCharacter(characterName);
    return named ? named : AttachAction::FindHolder(object);
  }
  CharacterMover::AttachPoint Point() const override { return attachPoint; }

  Characters characterName = Characters::None;
  CharacterMover::AttachPoint attachPoint = CharacterMover::AttachPoint::RightArm;
};
REGISTER(AttachPropToPoint)

/// Takes away all that a character holds, or only what has `propToBeRemoved`'s name.
class RemoveCharacterProp : public ImmediateAction {
  FIELDS(ImmediateAction, characterName, character, propToBeRemoved)

  void Act() override {
    Ref<CharacterMover> holder = FindCharacter(characterName);
    if (!holder) holder = FindCharacter(Characters::None, character);
    if (holder) holder->RemoveProps(propToBeRemoved ? propToBeRemoved->Name() : "");
  }

  Characters characterName = Characters::None;
  Ref<SceneObject> character, propToBeRemoved;
};
REGISTER(RemoveCharacterProp)

}  // namespace
