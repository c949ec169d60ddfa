#include "Scripts/Map/Decorations/UIPopupProp.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Scripts/Map/Hud/PhotoPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(UIPopupProp)

/// The player's tap is answered visibly; idle characters choose it without one, and need no
/// picture.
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
