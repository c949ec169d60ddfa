#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"

/// Hands the value of one slider to another one.
class ValueLink : public Component {
  FIELDS(Component, _to)
  METHODS(Follow)

 public:
  void Follow(float value) { _to->SetValue(value); }

 private:
  Ref<Slider> _to;
};
REGISTER(ValueLink)
