#include "Scripts/Quests/Chapters/NewQuestPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/TaskManager/QuestPicture.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(NewQuestPopupController)

void NewQuestPopupController::Init(const std::string& questId, bool enterLeft, bool autoDestroy,
                                   float initDelay, bool interactable) {
  _enterFromLeft = enterLeft;
  _closesByItself = autoDestroy;
  _transitionInDelay = initDelay;
  _button->SetInteractable(interactable);
  Events::AddListener(this, &NewQuestPopupController::OnQuestStarted);
  Events::AddListener(this, &NewQuestPopupController::OnDialogSequence);

  RegionDataManager& regions = RegionDataManager::Instance();
  const RegionDataManager::Region& current = regions.CurrentRegion();
  if (current->Quests.contains(questId)) return Fill(current->Quests.at(questId));
  regions.GetDataById(current->DataId + 1, Bind([this, questId](RegionDataManager::Region next) {
                        if (next && next->Quests.contains(questId))
                          return Fill(next->Quests.at(questId));
                        DebugLog::LogError("Cannot find quest " + questId);
                        OnCancel();
                      }));
}

void NewQuestPopupController::Fill(const QuestData& quest) {
  _questTitle->SetText(quest.GetQuestTitleText());
  ShowQuestPicture(_questImage, quest);
  Vector2 corner{_enterFromLeft ? 0.f : 1.f, 1};
  _root->SetAnchors(corner, corner);
  _root->SetPivot(corner);
  PopupController::Init();
}

void NewQuestPopupController::TransitionIn(PopupAnimationState) {
  StartRoutine(&NewQuestPopupController::ComeAndGo);
}

Task<> NewQuestPopupController::ComeAndGo() {
  co_await Delay(_transitionInDelay);
  PopupController::TransitionIn(_enterFromLeft ? PopupAnimationState::Enter_Left
                                               : PopupAnimationState::Enter);
  if (!_closesByItself) co_return;
  co_await PicturesArrive(Object());
  co_await Seconds(_autoDestroyDuration);
  OnCancel();
}

void NewQuestPopupController::TransitionOut(PopupAnimationState) {
  PopupController::TransitionOut(_enterFromLeft ? PopupAnimationState::Exit_Left
                                                : PopupAnimationState::Exit);
}

void NewQuestPopupController::OnDialogSequence(const DialogSequenceEvent& event) {
  if (event.Type == DialogSequenceEvent::EventType::SequenceComplete) OnCancel();
}

void NewQuestPopupController::OnPopupClicked() {
  ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Quest);
  OnCancel();
}
