#include "Scripts/Store/StorePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(StorePopupController)

namespace {

Ref<Component> ComponentOf(StorePopupEventHandler* handler) {
  return dynamic_cast<Component*>(handler);
}

}  // namespace

void StorePopupController::Open(const std::string& context, StorePopupEventHandler* handler) {
  UIManager::Instance()->OpenPopup<StorePopupController>(
      [context, handler, listener = ComponentOf(handler)](Ref<StorePopupController> store) {
        if (store)
          store->Init(context, listener ? handler : nullptr);
        else if (listener)
          handler->StorePopupPurchaseCanceled();
      });
}

void StorePopupController::Init(const std::string& context, StorePopupEventHandler* handler) {
  bool isVisit = context == "menu";  // nothing is wanted that costs too much
  MessagePopupController::Init({.MsgKey = isVisit ? "Msg_Coming_Soon" : "Msg_Not_Enough_Coins",
                                .TitleKey = isVisit ? "Btn_More_Soon" : "Title_Not_Enough_Coins",
                                .SmallSize = true,
                                .Callback = [handler, listener = ComponentOf(handler)](bool) {
                                  if (listener) handler->StorePopupPurchaseCanceled();
                                }});
}
