#include "Scripts/LevelEditor/LevelEditorEndPopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(LevelEditorEndPopup)

void LevelEditorEndPopup::Open(const std::string& msg) {
  if (!UIManager::Exists()) return;
  Ref<BoardManager> level = BoardManager::Instance();
  std::function<void()> restart = level->BindActive([level] { level->RestartBoard(); });
  ShowPopup<LevelEditorEndPopup>(msg, restart);
}

void LevelEditorEndPopup::Init(const std::string& msg, std::function<void()> callback) {
  PopupController::Init();
  _callback = std::move(callback);
  _messageText->SetText(msg);
}

void LevelEditorEndPopup::Confirm() {
  if (_callback) _callback();
  ClosePopup();
}
