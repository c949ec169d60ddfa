#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"

namespace {

/// Beside a text field of one line: names the button that the Return key presses too, as a finger
/// would. What else ends the typing, such as a touch elsewhere, does not.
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
