#include <gmock/gmock.h>

#include "Engine/Interface/Text.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Quests/Dialogue/DialogSequenceEvent.h"
#include "Scripts/Quests/QuestGraph/QuestListItemComponent.h"
#include "Scripts/Quests/QuestGraph/TaskManagerEvents.h"
#include "Scripts/Quests/QuestGraph/TaskManagerPopupController.h"
#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestQuest.h"

namespace {

using Ids = std::vector<std::string>;
using TaskType = TaskManagerPopupController::TaskType;

class TaskManagerTest : public PlayerTest {
 protected:
  void Open(TaskType tab = TaskType::Quest, double seconds = 1) {
    UIManager::Instance()->OpenPopup<TaskManagerPopupController>(
        [tab](const auto& popup) { popup->Init(tab); });
    game.StepSeconds(seconds);
  }
  static Ref<TaskManagerPopupController> Popup() {
    return UIManager::Instance()->GetActivePopup<TaskManagerPopupController>();
  }
  /// What the rows say that can be seen, from the top downwards.
  static Ids Rows() {
    Ids texts;
    for (const Ref<SceneObject>& row :
         Popup()->Object()->Find("Well/QuestList/Window/Rows")->Children()) {
      if (row->Get<CanvasGroup>()->Alpha() > 0.5f)
        texts.push_back(row->Find("Body/Task")->Get<Text>()->GetText());
    }
    return texts;
  }
};

TEST_F(TaskManagerTest, Tries) {
  Open();
  for (auto& r : Rows()) printf("%s\n", r.c_str());
  auto rows = Popup()->Object()->Find("Well/QuestList/Window/Rows");
  printf("%d\n", (int)rows->ChildCount());
  for (auto& c : rows->Children()) {
    printf("%s %s\n", c->Name().c_str(), std::string(c->Get<Animator>()->StateName()).c_str());
  }
}

}  // namespace
