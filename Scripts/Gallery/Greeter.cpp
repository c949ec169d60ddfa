#include "Engine/Data/Register.h"
#include "Engine/Interface/Dropdown.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Markup.h"
#include "Engine/Text/Terms.h"

/// Offers names that look like tags, and greets the chosen one in a text that has real tags.
class Greeter : public Component {
  FIELDS(Component, _names, _choice, _greeting)
  METHODS(Greet)

 public:
  void Greet(int position) {
    _greeting->SetText(Localize("Gal_Welcome", Literally(_names[position])));
  }

 protected:
  void OnCreated() override {
    std::vector<std::string> options;
    for (const std::string& name : _names) options.push_back(Literally(name));
    _choice->SetOptions(std::move(options));
    Greet(_choice->Value());
  }

 private:
  std::vector<std::string> _names;
  Ref<Dropdown> _choice;
  Ref<Text> _greeting;
};
REGISTER(Greeter)
