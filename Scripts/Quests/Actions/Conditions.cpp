#include "Engine/Data/Register.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/QuestGraph/TaskManagerPopupController.h"
#include "Scripts/Services/Remote/FeatureGates.h"

// Branches by the state of the game.

namespace {

class CheckForPopups : public ImmediateAction {
  FIELDS(ImmediateAction, onPopupEvent, controllerType)

 public:
  INNER_ENUM(PopupControllerType, Any, TaskPanel)

 private:
  void Act() override {
    Ref<UIManager> ui = UIManager::Instance();
    bool isOpen = controllerType == PopupControllerType::Any
                      ? ui->PopupCount() > 0
                      : ui->IsPopupActive<TaskManagerPopupController>();
    if (isOpen) Send(onPopupEvent);
  }

  std::string onPopupEvent;
  PopupControllerType controllerType = PopupControllerType::Any;
};
REGISTER(CheckForPopups)

}  // namespace
