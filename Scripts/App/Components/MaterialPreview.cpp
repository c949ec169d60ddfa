#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

/// Shows all text styles: below its object, each writes its own name.
class MaterialPreview : public Component {
  FIELDS(Component)

 protected:
  void OnStarted() override {
    auto styles = Assets::Get<Value>("TextStyles");
    if (!styles) return;
    for (const auto& [name, style] : styles->Entries()) {
      Ref<Text> text = SceneObject::Make(name, Object())->Add<Text>();
      text->SetStyle(name);
      text->SetText(name);
      text->Get<Rectangle>()->SetSize({100, 5});
    }
  }
};
REGISTER(MaterialPreview)

/// Marks what belongs to the tools that follow a player's progress.
class ProgressionDebugger : public Component {
  FIELDS(Component)
};
REGISTER(ProgressionDebugger)
