#include "Scripts/App/Commands/OpenPopupCommand.h"

#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/UI/Framework/SelfOpened.h"
#include "Scripts/UI/Framework/UIManager.h"

bool OpenPopupCommand::IsMapFree() {
  return IsOnMapScene() && NoPopupsOpen() && !QuestManager::Instance().InQuestSequence();
}

void OpenPopupCommand::Execute() {
  TimedCommand::Execute();
  Ref<OpenPopupCommand> self(this);
  UIManager::Instance()->OpenPopup(
      _popupClass, {.templateKey = _kind.popupTemplate}, [self](Ref<PopupController> popup) {
        if (self && !self->_isOver)
          self->OnPopupOpened(popup);
        else if (popup)
          UIManager::Instance()->ClosePopup(popup);  // the command is over
      });
}

void OpenPopupCommand::OnPopupOpened(const Ref<PopupController>& popup) {
  if (!popup) return Complete();
  Events::AddListener(this, &OpenPopupCommand::OnPopupEvent);
  _popupController = popup;
  _hadPopup = true;
  popup->Object()->Add<SelfOpened>();
  if (_kind.waitsForPlayer) Pause();
  if (_initPopup) return _initPopup(*popup);
  Pause();
  popup->Init();
}

void OpenPopupCommand::OnPopupEvent(const PopupEvent& event) {
  if (event.PopupController == _popupController && event.Type == PopupEvent::EventType::ClosePopup)
    CommandQueueHelpers::CompleteAfterPopup(this);
}

void OpenPopupCommand::Complete() {
  if (std::exchange(_isOver, true)) return;
  Events::RemoveListener(this, &OpenPopupCommand::OnPopupEvent);
  TimedCommand::Complete();
}
