#include "Engine/Data/Register.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"

// Popups that scenes open.

namespace {

class OpenFreeLivesRefillPopup : public OpenPopupAction<LifeRefillPopupController> {
  FIELDS(OpenPopupAction<LifeRefillPopupController>, waitForClose)

  void SetUp(LifeRefillPopupController& popup) override { popup.Init(true); }
  End EndsWhen() const override { return waitForClose ? End::Closed : End::AtOnce; }

  bool waitForClose = true;
};
REGISTER(OpenFreeLivesRefillPopup)

}  // namespace
