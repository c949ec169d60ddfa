#include "Scripts/Store/Offers/TryWrenfoldPopupController.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

REGISTER(TryWrenfoldPopupController)

Owner<AbstractCommand> TryWrenfoldPopupController::MakeCommand(const std::string& storeLink) {
  return MakeOpenPopupCommand<TryWrenfoldPopupController>(
      {.name = "OpenTryWrenfoldPopupCommand",
       .type = CommandQueue::CommandType::IN_GAME_MESSAGE,
       .waitsForPlayer = true},
      [storeLink](TryWrenfoldPopupController& popup) { popup.Init(storeLink); });
}

void TryWrenfoldPopupController::Init(const std::string& storeLink) {
  PopupController::Init();
  _storeLink = storeLink;
  if (storeLink.empty() || PlayerPersistenceManager::HasSeenWrenfoldCrossPromo()) ClosePopup();
}

void TryWrenfoldPopupController::Confirm() {
  if (IsClosing()) return;
  Device::OpenLink(_storeLink);
  ClosePopup();
  PlayerPersistenceManager::SetHasSeenWrenfoldCrossPromo(true);
}
