#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/UI/Tooltips/IStubbedTooltip.h"

namespace {

/// Names the parts of a floating tooltip's template.
class TooltipComponent : public Component, public IStubbedTooltip {
  FIELDS(Component, _root, _stub)

 public:
  Ref<Image> Stub() const override { return _stub; }

 private:
  Ref<Rectangle> _root;
  Ref<Image> _stub;
};

}  // namespace

REGISTER(TooltipComponent)
