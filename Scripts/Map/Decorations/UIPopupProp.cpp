#include "Scripts/Map/Decorations/UIPopupProp.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Scripts/Map/Hud/PhotoPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(UIPopupProp)

/// Only a player's tap shows the picture. Idle characters choose the prop without animation.
void UIPopupProp::PropSelected(const std::string& moverName, bool useAnimation,
                               std::function<void()> onMoveComplete) {
  if (useAnimation && Unlocked()) {
    UIManager::Instance()->OpenPopup<PhotoPopupController>(
        [key = popupItemKey](Ref<PhotoPopupController> popup) {
          if (popup) popup->Init(key, {});
        },
        {.forceVisibleScrim = true});
  }
  InteractiveProp::PropSelected(moverName, useAnimation, std::move(onMoveComplete));
}
