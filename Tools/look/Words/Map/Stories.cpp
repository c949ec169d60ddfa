#include <algorithm>
#include <stdexcept>

#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Quests/Chapters/NewQuestPopupController.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/RudePupil.h"
#include "Tools/look/Visit.h"

namespace {

/// News of a quest stay while characters talk on.
bool IsPopupInTheWay() {
  return std::ranges::any_of(UIManager::Instance()->ActivePopups(), [](const auto& popup) {
    return !popup.Controller->Object()->template Get<NewQuestPopupController>();
  });
}

bool IsPlayersTurn() {
  return IsPopupInTheWay() || CakeDecoratorEventManager::SceneIsLoaded() ||
         (!UIManager::Instance()->MapInputBlocked() && !QuestManager::Instance().InQuestSequence());
}

/// Taps a control of the dialogue panel until the scene ends.
void TapThrough(Visit& visit, const std::string& control) {
  constexpr int MostLooks = 400;
  for (int looks = 0; !IsPlayersTurn(); ++looks) {
    if (looks == MostLooks) throw std::runtime_error("The scene does not end");
    if (DialogPanelController::Exists()) {
      try {
        visit.Finger().Tap(DialogPanelController::Instance()->Object()->Find("Panel/" + control));
      } catch (const std::runtime_error&) {  // nobody speaks now
      }
    }
    visit.Finger().Wait(0.3);
  }
}

void Teach(Visit&, Arguments words) {
  Events::Raise(FTUEManualTriggerEvent{.FTUEName = words[0].text, .StillRunIfCompleted = true});
  if (!FTUEManager::Instance()->InFtueSequence()) words[0].Refuse("no tutorial that begins");
}

const Words storyWords("The story; both end where the player has something else to do",
                       {
                           {"listen", "taps through all that is said",
                            [](Visit& v, Arguments) { TapThrough(v, "Tap"); }},
                           {"skip", "the same with the panel's Skip",
                            [](Visit& v, Arguments) { TapThrough(v, "Skip"); }},
                           {"teach NAME", "a tutorial begins, out of its turn", Teach},
                           {"muddle WHIM",
                            "through the running tutorial, by way of what nobody expected at each "
                            "step, beginning with this one of 5 whims",
                            [](Visit& v, Arguments a) {
                              RudePupil(v.GetEngine(), a[0].Whole()).Learn();
                            }},
                       });

}  // namespace
