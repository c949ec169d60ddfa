#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"

namespace {

/// Lets the Return key in a text field of one line press a button. Other ends of typing, such as a
/// touch elsewhere, do not.
class SubmitButton : public Component {
  FIELDS(Component, _button)

 protected:
  void OnCreated() override {
    Get<TextField>()->Submitted().Add([this](const std::string&) { _button->Click(); });
  }

 private:
  Ref<Button> _button;
};
REGISTER(SubmitButton)

}  // namespace
