#include <stdexcept>

#include "Engine/Content/Template.h"
#include "Scripts/LevelEditor/Dialogs/DialogManager.h"
#include "Scripts/LevelEditor/Kit/EditedBoard.h"
#include "Scripts/LevelEditor/LossPrevention/LossPreventionPanel.h"
#include "Scripts/LevelEditor/LossPrevention/LossPreventionRows.h"
#include "Tools/look/Visit.h"

namespace {

/// Replaces the field's text.
void FillField(Visit& visit, Arguments words) {
  const std::string& field = words[0].text;
  visit.Say("tap " + field + " key End");
  for (std::size_t left = Fingertip::Read(field).size(); left > 0; --left)
    visit.Finger().Press("Backspace");
  visit.Finger().Type(words[1].text);
  visit.Finger().Press("Return");
}

void OpenDialog(Visit&, Arguments words) {
  auto option = ParseEnum<DialogOption>(words[0].text);
  if (!option) words[0].Refuse("no dialog");
  DialogManager::Instance()->Init(*option);
}

/// In place of the collectible's three numbers.
void ShowFollowing(Visit&, Arguments words) {
  const BoardProfile* board = EditedBoard();
  auto panel = World::FindAny<LossPreventionPanel>();
  if (!board || !panel) throw std::runtime_error("The panel of loss prevention is not open");
  Ref<SceneObject> place = panel->Object()->GetBelow<LossPreventionCollection>()->Object();
  place->SetActive(false);
  Templates::Make<LossPreventionCollectibleFollowing>("LossPreventionCollectibleFollowing",
                                                      place->Parent())
      ->PassValues(panel, words[0].text, 1,
                   board->BoardObjectives.Objectives.CountOf(words[0].text));
}

const Words editorPanelWords(
    "Panels of the level editor",
    {
        {"fill FIELD TEXT", "typed in place of what stands there", FillField},
        {"dialog NAME", "also one to which no button leads: CollectionSetting", OpenDialog},
        {"limits-follow OBJECTIVE",
         "the loss prevention's row for a collectible without own limits", ShowFollowing},
    });

}  // namespace
