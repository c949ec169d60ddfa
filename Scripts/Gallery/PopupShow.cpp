/*
 * Shows a popup over a shade, and removes both after the popup's exit animation.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"

/// Opens popups over everything else, until one of their own buttons is pressed.
class PopupShow : public Component {
  FIELDS(Component)
  METHODS(Open)

 public:
  void Open(std::string name) {
    Ref<SceneObject> canvas = Canvas::Of(*Object())->Object();
    // The shade is made first so that the popup lies on top of it.
    Ref<SceneObject> shade = Templates::Make("Shade", canvas),
                     popup = Templates::Make(name, canvas);
    for (const Ref<Button>& button : popup->GetAllBelow<Button>()) {
      // Only buttons directly below the popup close it; deeper ones are left alone.
      if (button->Object()->Parent() == popup)
        button->OnClick(
            Bind([this, shade, popup] { StartRoutine(&PopupShow::Close, shade, popup); }));
    }
  }

 private:
  Task<> Close(Ref<SceneObject> shade, Ref<SceneObject> popup) {
    // A second press during the exit would start Close again for the same objects.
    popup->Get<CanvasGroup>()->SetInteractable(false);
    co_await popup->Get<Animator>()->PlayToEnd("Exit");
    popup->Destroy();
    shade->Destroy();
  }
};
REGISTER(PopupShow)
