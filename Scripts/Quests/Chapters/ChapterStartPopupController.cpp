#include "Scripts/Quests/Chapters/ChapterStartPopupController.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(ChapterStartPopupController)

void ChapterStartPopupController::Init(int chapterNumber, std::function<void()> callback) {
  _callback = std::move(callback);
  _chapterText->SetText(Localize("Msg_Chapter_Number", chapterNumber));
  _titleText->SetText(Localize("Chapter_Start_" + ToText(chapterNumber)));
  PopupController::Init();
}

void ChapterStartPopupController::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Continue") _readyToContinue = true;
}

void ChapterStartPopupController::Tick() {
  if (!_readyToContinue) return;
  _timer += Clock::Delta();
  if (_timer >= _popupOpenDuration) OnUserClick();
}

void ChapterStartPopupController::OnUserClick() {
  if (std::exchange(_readyToContinue, false)) ClosePopup(std::move(_callback));
}
