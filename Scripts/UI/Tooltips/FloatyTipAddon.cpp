#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/UI/Framework/AddonController.h"

namespace {

/// A text that rises from a pressed button and fades. It says why the button does nothing now.
class FloatyTipAddon : public AddonController {
  FIELDS(AddonController, _toolTipText)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed(std::string key) {
    if (key.empty()) return;
    _toolTipText->SetText(LanguageManager::GetLocalizedText(key));
    GetAnimator()->SetTrigger("Enter");
  }

 private:
  Ref<Text> _toolTipText;
};

}  // namespace

REGISTER(FloatyTipAddon)
