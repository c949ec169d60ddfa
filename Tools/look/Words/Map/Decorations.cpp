#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Tools/look/Visit.h"

namespace {

void OpenLooks(Visit& visit, Arguments words, bool isReward) {
  Ref<CustomPropGroup> slot;
  visit.Await([&] {
    for (const Ref<CustomPropGroup>& group : World::FindAll<CustomPropGroup>()) {
      if (group->PropName == words[0].text) slot = group;
    }
    return slot ? "" : "There is no decoration " + words[0].text;
  });
  slot->EnablePropSelection(isReward, -1);
}

const Words decorationWords("The map's decorations",
                            {
                                {"open looks SLOT", "as a hold on it does: open looks R1_Fountain",
                                 [](Visit& v, Arguments a) { OpenLooks(v, a, false); }},
                                {"open new-looks SLOT", "as the reward of a quest",
                                 [](Visit& v, Arguments a) { OpenLooks(v, a, true); }},
                            });

}  // namespace
