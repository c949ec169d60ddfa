#include "Engine/Content/Template.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Tools/look/Visit.h"

namespace {

void PlayScene(Visit&, Arguments words) {
  Templates::Make(words[0].text, MapController::Instance()->Object());
}

const Words sceneWords("Scenes of the map",
                       {{"scene NAME", "of a quest or tutorial, out of its turn: scene Quest_4",
                         PlayScene}});

}  // namespace
