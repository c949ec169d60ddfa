#pragma once

#include "Engine/Content/ContentFiles.h"
#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Tests/Scripts/Data/PlayerTest.h"

/// A player before a decoration with two places, each with room for three models.
class DecorationTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    ContentFiles::Add("decorations", {{"Templates/Duck.json", R"({ "CustomProp": {} })"},
                                      {"Templates/Swan.json", R"({ "CustomProp": {} })"},
                                      {"Templates/Places.json", R"({ "children": {
        "A0": { "IsoObject": {} }, "A1": { "IsoObject": {} }, "A2": { "IsoObject": {} },
        "B0": { "IsoObject": {} }, "B1": { "IsoObject": {} }, "B2": { "IsoObject": {} },
        "Stump0": {}, "Stump1": {}, "Stump2": {} } })"}});
  }

  /// `looks` are its configurations, in the notation of templates.
  template <class Group = CustomPropGroup>
  Ref<Group> MakeGroup(std::string_view looks, std::string_view fields = "") {
    std::string name(Class::Of<Group>().Name());
    Assets::Forget(typeid(Template), "Pond");
    ContentFiles::Add(
        "pond", {{"Templates/Pond.json", R"({ "extends": "Places", ")" + name +
                                             R"(": { "PropName": "R1_Pond",
      "_isoLocators": [{ "ModelLocators": ["A0", "A1", "A2"] }, { "ModelLocators": ["B0", "B1", "B2"] }],
      "_placeholders": ["Stump0", "Stump1", "Stump2"], "_propConfigurations": )" +
                                             std::string(looks) + std::string(fields) + "} }"}});
    Ref<Group> group = Templates::Make<Group>("Pond");
    group->Init();
    return group;
  }

  /// What stands at the places and which placeholders are shown: "Duck . Swan | Duck . Swan | 1".
  static std::string Seen(const CustomPropGroup& group) {
    std::string seen;
    for (const IsoLocator& set : group.isoLocators()) {
      for (const Ref<IsoObject>& place : set.ModelLocators) {
        bool isTaken = place->Object()->ChildCount() > 0;
        seen += isTaken ? place->Object()->Child(0)->Name() + " " : ". ";
      }
      seen += "| ";
    }
    for (const char* stump : {"Stump0", "Stump1", "Stump2"}) {
      if (group.Object()->Find(stump)->IsOn()) seen += stump[5];
    }
    return seen;
  }
};
