#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// Brings, places, turns, shows and removes the map's characters.

namespace {

/// For actions that only know a character's name.
class NamedCharacterAction : public ImmediateAction {
  FIELDS(ImmediateAction, characterName)

 protected:
  virtual void Act(CharacterMover& character) = 0;

 private:
  void Act() final {
    if (Ref<CharacterMover> found = FindCharacter(characterName)) Act(*found);
  }

  Characters characterName = Characters::None;
};

// Who takes part, and where they stand.

class GetCharacter : public NamedCharacterAction {
  FIELDS(NamedCharacterAction, characterObject, startPosition, orientationDegree, showCharacter)

  void Act(CharacterMover& character) override {
    CharacterManager::Instance()->AddCharacterToSequence(character.characterName);
    character.DisableIdleBehavior();
    if (startPosition) character.SetPosition(startPosition->Position().Flat(), 0);
    character.OrientCharacter(orientationDegree, 0);
    character.ShowCharacter(showCharacter, showCharacter ? 0.5f : 0);
    Store(characterObject, character.Object());
  }

  Ref<SceneObject> characterObject, startPosition;
  float orientationDegree = 0;
  bool showCharacter = true;
};
REGISTER(GetCharacter)

class GetMainCharacter : public ImmediateAction {
  FIELDS(ImmediateAction, mainCharacter, startPositionLocator)

  void Act() override {
    Ref<CharacterMover> character = FindCharacter(Characters::Diz);
    if (!character) return;
    Store(mainCharacter, character->Object());
    character->ShowCharacter(true, 0.5f);
    CharacterManager::Instance()->AddCharacterToSequence(Characters::Diz);
    if (startPositionLocator)
      mainCharacter->SetPosition(Vector3(startPositionLocator->Position().Flat()));
  }

  Ref<SceneObject> mainCharacter, startPositionLocator;
};
REGISTER(GetMainCharacter)

class SetCharacterPositionOrientation : public CharacterAction {
  FIELDS(CharacterAction, locator, orientation)

  void Act(CharacterMover& character) override {
    if (locator) character.Object()->SetPosition(locator->Position());
    character.OrientCharacter(orientation, 0);
  }

  Ref<SceneObject> locator;
  float orientation = 0;
};
REGISTER(SetCharacterPositionOrientation)

class ChangeCharacterSceneObjectParent : public NamedCharacterAction {
  FIELDS(NamedCharacterAction, orientation, parentName, moveToNewParent)

  void Act(CharacterMover& character) override {
    character.OrientCharacter(orientation, 0);
    Events::Raise(ChangeCharacterSceneObjectParentEvent{.ParentName = parentName,
                                                        .CharacterTransform = character.Object(),
                                                        .MoveToNewParent = moveToNewParent});
  }

  float orientation = 0;
  std::string parentName;
  bool moveToNewParent = false;
};
REGISTER(ChangeCharacterSceneObjectParent)

class ResetNonSequenceCharactersOutOfCameraShot : public ImmediateAction {
  void Act() override { CharacterManager::Instance()->ResetNonSequenceCharactersOutOfCameraShot(); }
};
REGISTER(ResetNonSequenceCharactersOutOfCameraShot)

// Showing and hiding.

class ShowCharacter : public NamedCharacterAction {
  FIELDS(NamedCharacterAction, showCharacter, duration)

  void Act(CharacterMover& character) override { character.ShowCharacter(showCharacter, duration); }

  bool showCharacter = true;
  float duration = 0.5f;
};
REGISTER(ShowCharacter)

class ShowAllCharacters : public ImmediateAction {
  FIELDS(ImmediateAction, showCharacters)

  void Act() override { CharacterManager::Instance()->ShowCharacters(showCharacters, 0); }

  bool showCharacters = true;
};
REGISTER(ShowAllCharacters)

class RemoveCharacter : public ImmediateAction {
  FIELDS(ImmediateAction, characterName)

  void Act() override { CharacterManager::Instance()->RemoveCharacter(characterName); }

  Characters characterName = Characters::None;
};
REGISTER(RemoveCharacter)

class ResetAllCharacters : public ImmediateAction {
  void Act() override {
    if (CharacterManager::Exists()) CharacterManager::Instance()->ResetAllCharacters();
  }
};
REGISTER(ResetAllCharacters)

/// Does nothing, like `GetVanityCharacterData`: outfits are changed by their popup. Graphs may
/// still name both.
class SetVanityCharacter : public ImmediateAction {
  FIELDS(ImmediateAction, vanityId)
  void Act() override {}
  std::string vanityId;
};
REGISTER(SetVanityCharacter)

class GetVanityCharacterData : public ImmediateAction {
  FIELDS(ImmediateAction, vanityId, GetActiveCharacter, ActiveCharacterInstance)
  void Act() override {}
  std::string vanityId;
  bool GetActiveCharacter = false;
  Ref<SceneObject> ActiveCharacterInstance;
};
REGISTER(GetVanityCharacterData)

// Turning.

/// Without a character of that name, turns the one of the object.
class SetCharacterOrientation : public ImmediateAction {
  FIELDS(ImmediateAction, characterName, character, degree, time)

  void Act() override {
    Ref<CharacterMover> found = FindCharacter(characterName);
    if (!found) found = FindCharacter(Characters::None, OrOwner(character));
    if (found) found->OrientCharacter(degree, time);
  }

  Characters characterName = Characters::None;
  Ref<SceneObject> character;
  float degree = 0, time = 0;
};
REGISTER(SetCharacterOrientation)

class OrientCharacterToCamera : public ImmediateAction {
  void Act() override {
    if (auto character = CharacterManager::Instance()->MainCharacter()) character->OrientToCamera();
  }
};
REGISTER(OrientCharacterToCamera)

/// Turns a character to an object, once or, with `everyFrame`, while the state lasts.
class CharacterTrackObject : public GraphAction {
  FIELDS(GraphAction, characterName, targetCharacterName, character, target, everyFrame, time)

 public:
  void OnEnter(const Finisher& finish) override {
    _tracking = FindCharacter(characterName);
    if (Ref<CharacterMover> other = FindCharacter(targetCharacterName))
      Store(target, other->Object());
    bool isNamed = _tracking && target;
    if (!isNamed) _tracking = FindCharacter(Characters::None, OrOwner(character));
    if (!_tracking || !target) {
      DebugLog::LogWarning("CharacterTrackObject has nobody to turn, or nothing to turn him to");
      return finish();
    }
    _tracking->OrientCharacter(target, isNamed || !everyFrame ? time : 0);
    if (!everyFrame) finish();
  }
  void OnTick() override {
    if (_tracking && target) _tracking->OrientCharacter(target, 0);
  }

 private:
  Characters characterName = Characters::None, targetCharacterName = Characters::None;
  Ref<SceneObject> character, target;
  bool everyFrame = false;
  float time = 0;
  Ref<CharacterMover> _tracking;
};
REGISTER(CharacterTrackObject)

}  // namespace
