#pragma once

#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/CharacterMover.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Characters/InteractivePropManager.h"
#include "Scripts/Map/Characters/WaypointManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Tests/Scripts/Data/TestPlayer.h"
#include "Tests/Scripts/Map/TestRegions.h"

/// A meadow without walls, with a player in its second region, places to stand and two benches. The
/// places "Far1" and "Far2" are out of sight.
class TestVillage : public TestGame {
 public:
  TestVillage() {
    StartRoot();
    LoadTestPlayer({{"maxLevelId", 0}, {"completedFtues", Value::MakeList({"FTUE_HFS_Intro"})}});
    UseRegions(*this, std::vector<RegionData>(3), 2);
    ContentFiles::Add(
        "village of the test",
        {{"Data/R1_Characters_Joy.json",
          R"({ "ContentItems": [{ "characterName": "Diz", "characterAsset": "TestWalker" }] })"},
         {"Data/Hamster_Collection_1.json", R"({ "ContentItems": [
            { "characterName": "Hamster_1", "characterAsset": "TestWalker", "questDependencies": ["9"], "vanityID": "Hamster_1" }] })"},
         {"Data/TestNeighbours.json", R"({ "ContentItems": [
            { "characterName": "Bear", "characterAsset": "TestWalker", "questDependencies": ["4"] }] })"},
         {"Templates/TestWalker.json",
          R"({ "extends": "MapDiz", "Graph": { "file": "TestIdle", "variables": {} } })"},
         {"Templates/TestCoat.json", R"({ "extends": "TestWalker", "tag": "Coat" })"},
         {"Templates/TestHat.json", R"({ "extends": "TestWalker", "tag": "Hat" })"},
         {"Graphs/TestIdle.json",
          R"({ "variables": { "target": null, "animationTrigger": "" }, "states": {
            "Idle": {}, "GoToProp": {}, "UseProp": {}, "Greet": {} },
            "anywhere": { "RESET": "Idle", "Prop Select": "GoToProp", "Prop Start": "UseProp", "GREET": "Greet" } })"},
         {"Templates/TestBench.json", R"({ "IsoObject": {}, "InteractiveProp": {
            "characters": ["Diz", "Bear"], "characterLocator": "Seat", "characterOrientation": 180, "characterTrigger": "sit",
            "isoObject": ".", "foregroundParent": "Front", "backgroundParent": "Back", "_region": 1, "dialogKeys": ["Nice bench"],
            "_interactableAfterQuest": "1" },
            "children": { "Seat": { "position": [0, -0.2] }, "Front": {}, "Back": {} } })"},
         {"Templates/TestVillage.json", R"({
            "MapController": { "enabled": false },
            "CharacterManager": { "baseCollection": "TestNeighbours", "_vanityCharacterData": [
                {}, { "InventoryId": "HAMSTER_1_1", "VanityObject": "TestCoat" }, { "InventoryId": "HAMSTER_1_2", "VanityObject": "TestHat" },
                { "InventoryId": "HAMSTER_1_3", "VanityObject": "NoSuchTemplate" }] },
            "children": { "Land": {
                "MapGeometryManager": { "_mapCamera": "Camera", "_cinematicCamera": "CinematicCamera", "_cameraTarget": "CameraTarget",
                    "_cameraGroup": "CameraGroup", "_inputController": "Fingers", "_navMap": "Ways",
                    "waypointManager": "Waypoints", "interactivePropManager": "Props" },
                "children": {
                    "Cameras": { "extends": "MapCameras", "children": { "Fingers": { "active": false } } },
                    "Ways": { "NavMap": {} },
                    "Props": { "InteractivePropManager": {} },
                    "Waypoints": { "WaypointManager": { "_mapWaypoints": ["Map1"] }, "children": { "Map1": {
                        "MapWaypoints": { "ListOfRegionWaypoints": ["Region1", "Region2", "Region3"] }, "children": {
                        "Region1": { "RegionWaypoints": { "Region": 1, "Waypoints": [
                            { "WaypointObject": "Near1", "EnableAfterQuest": "5", "Region": [1] }, { "WaypointObject": "Far1", "Region": [1] }] },
                            "children": { "Near1": { "position": [8, 0] }, "Far1": { "position": [300, 0] } } },
                        "Region2": { "RegionWaypoints": { "Region": 2, "Waypoints": [
                            { "WaypointObject": "Near2", "Region": [2] }, { "WaypointObject": "Far2", "EnableAfterQuest": "5", "Region": [2] }] },
                            "children": { "Near2": { "position": [8, 1] }, "Far2": { "position": [300, 1] } } },
                        "Region3": { "RegionWaypoints": { "Region": 3, "Waypoints": [{ "WaypointObject": "Unknown", "Region": [3] }] },
                            "children": { "Unknown": {} } } } } } } } } } })"}});
    Templates::Make("TestVillage");
    People().Init(1);
    EXPECT_TRUE(StepUntil([] { return People().IsLoaded(); }));
    People().RemoveAllCharacters();
    StepSeconds(0.2);
    Places().RefreshWaypoints(1);
  }

  static WaypointManager& Places() { return *MapGeometryManager::Instance()->waypointManager; }
  static InteractivePropManager& Props() {
    return *MapGeometryManager::Instance()->interactivePropManager;
  }
  static CharacterManager& People() { return *CharacterManager::Instance(); }

  Ref<CharacterMover> Bring(Characters who, Vector2 place) {
    Ref<CharacterMover> mover = People().GetActiveCharacter(who, true);
    mover->SetPosition(place, 0);
    return mover;
  }
  Ref<InteractiveProp> AddBench(Vector2 place) {
    auto bench =
        Templates::Make<InteractiveProp>("TestBench", MapGeometryManager::Instance()->Object());
    bench->Object()->SetPosition(Vector3(place));
    return bench;
  }
  void CompleteQuest(const std::string& id) {
    PlayerRecord().completedQuests.push_back(id);
    Events::Raise(QuestCompletedEvent{.QuestId = id});
  }
};
