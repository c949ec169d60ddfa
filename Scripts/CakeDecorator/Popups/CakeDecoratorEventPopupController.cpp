#include "Scripts/CakeDecorator/Popups/CakeDecoratorEventPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(CakeDecoratorEventPopupController)

void CakeDecoratorEventPopupController::Init(int unlockLevelId, bool showRulesPopup,
                                             std::function<void()> onClose, bool reminder) {
  const char* text =
      reminder ? "CakeDecorator_Event_Unlocks_Reminder" : "CakeDecorator_Event_Unlocks";
  _unlockText->SetText(Localize(text, unlockLevelId));
  // The cover closes popups too, but leads elsewhere.
  _onClose = onClose
                 ? std::move(onClose)
                 : UIManager::Instance()->BindToScreen([] { MetaGameModeUtils::OnPlayButton(); });
  _showRulesPopup = showRulesPopup;
  PopupController::Init();
  if (reminder) CakeDecoratorEventManager::Data().ReminderPopupShowed = true;
}

void CakeDecoratorEventPopupController::OnCancel() {
  if (IsClosing()) return;
  if (_showRulesPopup)
    CakeDecoratorRulesPopupController::Open(_onClose);
  else if (_onClose)
    _onClose();
  ClosePopup();
}
