#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"

/// Passes the value of one slider to another.
class ValueLink : public Component {
  FIELDS(Component, _to)
  METHODS(Follow)

 public:
  void Follow(float value) { _to->SetValue(value); }

 private:
  Ref<Slider> _to;
};
REGISTER(ValueLink)
