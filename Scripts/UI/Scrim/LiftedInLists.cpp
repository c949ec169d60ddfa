#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace {

/// Lists are laid out again when the screen turns. Scrolls a lifted row back into its list's
/// window.
class LiftedInLists : public Component {
  FIELDS(Component)

 protected:
  void OnCreated() override { Events::AddListener(this, &LiftedInLists::OnOrientationChanged); }

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent&) {
    StartRoutine(&LiftedInLists::BringIntoView);
  }

  Task<> BringIntoView() {
    co_await EndOfFrame();
    for (const Ref<SceneObject>& lifted : Get<ScrimController>()->LiftedObjects()) {
      Ref<Rectangle> row = lifted ? lifted->Get<Rectangle>() : nullptr;
      Ref<ScrollView> list = row ? lifted->GetAbove<ScrollView>() : nullptr;
      if (list) co_return list->Show(*row);
    }
  }
};

}  // namespace

REGISTER(LiftedInLists)
