#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"

namespace {

/// Fades the sides of a scrolling row where it continues.
class ScrollFades : public Component {
  FIELDS(Component, _before, _after)

 protected:
  void OnStarted() override { Refresh(); }
  void LateTick() override { Refresh(); }

 private:
  void Refresh() {
    Ref<ScrollView> window = Get<ScrollView>();
    float place = window->Place().x;
    _before->SetActive(window->IsHorizontal() && place > AtEnd);
    _after->SetActive(window->IsHorizontal() && place < 1 - AtEnd);
  }

  static constexpr float AtEnd = 0.03f;

  Ref<SceneObject> _before, _after;
};

}  // namespace

REGISTER(ScrollFades)
