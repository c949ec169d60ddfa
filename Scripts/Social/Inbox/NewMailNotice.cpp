#include "Scripts/Social/Inbox/NewMailNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(NewMailNotice)

void NewMailNotice::OnButtonPressed() {
  ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Mail);
}
