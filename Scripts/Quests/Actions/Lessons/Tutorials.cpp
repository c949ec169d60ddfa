#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Effects/Stage/TutorialSheenLight.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

// Begins, ends and awaits tutorials.

namespace {

class TriggerFtueSequence : public ImmediateAction {
  FIELDS(ImmediateAction, ftueName, stillTriggerIfCompleted)

  void Act() override {
    Events::Raise(FTUEManualTriggerEvent{.FTUEName = ftueName,
                                         .StillRunIfCompleted = stillTriggerIfCompleted});
  }

  std::string ftueName;
  bool stillTriggerIfCompleted = false;
};
REGISTER(TriggerFtueSequence)

class MarkFTUEManuallyTriggered : public ImmediateAction {
  FIELDS(ImmediateAction, ftueName)

  void Act() override { FTUEManager::Instance()->FtueTriggeredManually(ftueName); }

  std::string ftueName;
};
REGISTER(MarkFTUEManuallyTriggered)

class EndFTUESequence : public ImmediateAction {
  FIELDS(ImmediateAction, FtueName, DestroySelf)

 protected:
  virtual void End(const std::string& name) = 0;

 private:
  void Act() final {
    End(FtueName);
    if (DestroySelf) GetGraph()->Object()->Destroy();
  }

  std::string FtueName;
  bool DestroySelf = false;
};

class FinishFTUESequence : public EndFTUESequence {
  FIELDS(EndFTUESequence, DontCheckFTUEData)

  void End(const std::string& name) override {
    Events::Raise(FTUECompleteEvent{.FTUEName = name, .DontCheckFTUEData = DontCheckFTUEData});
  }

  bool DontCheckFTUEData = false;
};
REGISTER(FinishFTUESequence)

class CancelFTUESequence : public EndFTUESequence {
  void End(const std::string& name) override {
    if (UIManager::Exists()) UIManager::Instance()->ClosePopupsOfType<FTUEDialoguePopup>();
    if (FTUEManager::Exists()) FTUEManager::Instance()->CancelFtue(name);
  }
};
REGISTER(CancelFTUESequence)

class CheckFTUECompletion : public CheckAction {
  FIELDS(CheckAction, ftueId, incompleteEvent)

  const std::string* FindEvent() override {
    return IsFtueCompleted(ftueId) ? nullptr : &incompleteEvent;
  }

  std::string ftueId, incompleteEvent;
};
REGISTER(CheckFTUECompletion)

class WaitForFTUEComplete : public WaitForEvent<FTUECompleteEvent> {};
REGISTER(WaitForFTUEComplete)

class WaitForTaskTabEvent : public WaitOnPopup<TaskTabPressedEvent, TaskManagerPopupController> {};
REGISTER(WaitForTaskTabEvent)

class HideFTUEMessageArrow : public ImmediateAction {
  void Act() override {
    if (auto message = UIManager::Instance()->GetActivePopup<FTUEDialoguePopup>())
      message->HideContinueArrow();
  }
};
REGISTER(HideFTUEMessageArrow)

/// Shines a light on the board for a player who hesitates.
class EnableTutorialSheen : public ImmediateAction {
  void Act() override {
    Ref<SceneObject> light = World::FindByName("TutorialSheenLight");
    if (auto sheen = light ? light->Get<TutorialSheenLight>() : nullptr) sheen->Sheen();
  }
};
REGISTER(EnableTutorialSheen)

}  // namespace
