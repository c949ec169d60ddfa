#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Hud/PhotoPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

/// A prop that also shows a photo.
class UIPopupProp : public InteractiveProp {
  FIELDS(InteractiveProp, popupItemKey)

 public:
  void PropSelected(const std::string& moverName, bool useAnimation,
                    std::function<void()> onMoveComplete) override {
    if (Unlocked())
      UIManager::Instance()->OpenPopup<PhotoPopupController>(
          [key = popupItemKey](Ref<PhotoPopupController> popup) {
            if (popup) popup->Init(key, {});
          },
          {.forceVisibleScrim = true});
    InteractiveProp::PropSelected(moverName, useAnimation, std::move(onMoveComplete));
  }

 private:
  std::string popupItemKey;
};
REGISTER(UIPopupProp)
