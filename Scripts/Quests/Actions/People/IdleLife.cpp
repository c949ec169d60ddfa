#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Walking/NavAgent.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Characters/InteractivePropManager.h"
#include "Scripts/Map/Characters/WaypointManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// What the map's characters do between quests.

namespace {

WaypointManager& Waypoints() { return *MapGeometryManager::Instance()->waypointManager; }

/// Sends a character to a prop, or else chooses a place to walk to. Does not end after a prop: the
/// character raises the next event itself.
class GetRandomCharacterAction : public GraphAction {
  FIELDS(GraphAction, character, propSelectPercentage, targetWaypoint, preferredRegion,
         useHighestRegion)

 public:
  void OnEnter(const Finisher& finish) override {
    std::string name = OrOwner(character)->Name();
    int region = Region();
    if (Ref<InteractiveProp> prop = ChooseProp(name, region)) {
      GetGraph()->SetObject("LastProp", prop->Object());
      Waypoints().FreeWaypoint(targetWaypoint);
      return prop->PropSelected(name, false, {});
    }
    if (auto waypoint = Waypoints().GetNewWaypoint(region, false)) {
      Waypoints().FreeWaypoint(targetWaypoint);
      Store(targetWaypoint, waypoint->WaypointObject);
    }
    finish();
  }

 private:
  /// The region to go to. For guests from another map, a random one of this map.
  int Region() const {
    const RegionDataManager& regions = RegionDataManager::Instance();
    int map = MapController::Instance()->CurrentMapId();
    int lowest = regions.GetMinRegionId(map), highest = regions.GetMaxRegion(map);
    if (useHighestRegion || lowest > highest) return highest;
    bool isAtHome = lowest <= preferredRegion && preferredRegion <= highest;
    return isAtHome ? preferredRegion : Chance::Range(lowest, highest + 1);
  }

  /// Never the same prop twice in a row.
  Ref<InteractiveProp> ChooseProp(const std::string& name, int region) const {
    const InteractivePropManager& props = *MapGeometryManager::Instance()->interactivePropManager;
    if (props.GetAvailableProps(region).empty() ||
        propSelectPercentage < static_cast<float>(Chance::Range(0, 100)))
      return nullptr;
    Ref<InteractiveProp> prop = props.GetRandomAvailableProp(name, region);
    return prop && prop->Object() != GetGraph()->GetObject("LastProp") ? prop : nullptr;
  }

  Ref<SceneObject> character;
  float propSelectPercentage = 60;
  Ref<SceneObject> targetWaypoint;
  int preferredRegion = 0;
  bool useHighestRegion = false;
};
REGISTER(GetRandomCharacterAction)

class SetRandomIdleBehavior : public CharacterAction {
  void Act(CharacterMover& character) override { character.SetRandomIdleState(); }
};
REGISTER(SetRandomIdleBehavior)

/// Stores a random line.
class ChooseLine : public ImmediateAction {
  FIELDS(ImmediateAction, lines, line)

  void Act() override {
    if (!lines.empty()) Store(line, lines[Chance::Range(0, static_cast<int>(lines.size()))]);
  }

  std::vector<std::string> lines;
  std::string line;
};
REGISTER(ChooseLine)

class GetWaypoints : public ImmediateAction {
  FIELDS(ImmediateAction, waypointArray)

  void Act() override {
    std::vector<Ref<SceneObject>> places;
    for (auto waypoint : Waypoints().AvailableWaypoints())
      places.push_back(waypoint->WaypointObject);
    Store(waypointArray, places);
  }

  std::vector<Ref<SceneObject>> waypointArray;
};
REGISTER(GetWaypoints)

/// Whether a character has reached a place. With `everyFrame`, checks until the walk ends.
class CheckCharacterNearLocator : public GraphAction {
  FIELDS(GraphAction, characterName, agent, targetObject, falseEvent, everyFrame)

 public:
  void OnEnter(const Finisher& finish) override {
    _finish = finish;
    _character = FindCharacter(characterName, OrOwner(agent));
    if (!_character || !targetObject) return GiveUp();
    if (IsNear()) return finish();
    if (!everyFrame) Send(falseEvent);
  }
  void OnTick() override {
    if (!everyFrame) return;
    if (!_character || !targetObject || !_character->navAgent->HasPath()) return GiveUp();
    if (IsNear()) _finish();
  }

 private:
  bool IsNear() const { return _character->IsNearPosition(targetObject->Position().Flat()); }
  void GiveUp() {
    Send(falseEvent);
    _finish();
  }

  Characters characterName = Characters::None;
  Ref<SceneObject> agent, targetObject;
  std::string falseEvent;
  bool everyFrame = false;
  Finisher _finish;
  Ref<CharacterMover> _character;
};
REGISTER(CheckCharacterNearLocator)

// Props.

class LockPropInteraction : public CharacterAction {
  FIELDS(CharacterAction, lockInteraction)

  void Act(CharacterMover& character) override { character.LockPropInteraction = lockInteraction; }

  bool lockInteraction = false;
};
REGISTER(LockPropInteraction)

class FinishPropInteraction : public CharacterAction {
  void Act(CharacterMover& character) override { character.FinishPropInteraction(); }
};
REGISTER(FinishPropInteraction)

class InteractWithProp : public ImmediateAction {
  FIELDS(ImmediateAction, propKey, index, start, animationTrigger)

  void Act() override {
    Events::Raise(InteractivePropActionEvent{
        .propName = propKey, .index = index, .start = start, .animationTrigger = animationTrigger});
  }

  std::string propKey;
  int index = 0;
  bool start = false;
  std::string animationTrigger;
};
REGISTER(InteractWithProp)

class GetInteractivePropDialogKeys : public ImmediateAction {
  FIELDS(ImmediateAction, dialogString, noDialogEvent)

  void Act() override {
    auto character = CharacterManager::Instance()->MainCharacter();
    Ref<InteractiveProp> prop = character ? character->ActiveProp() : nullptr;
    if (prop) Store(dialogString, prop->GetDialogKey());
    if (!prop || dialogString.empty()) Send(noDialogEvent);
  }

  std::string dialogString, noDialogEvent;
};
REGISTER(GetInteractivePropDialogKeys)

}  // namespace
