#include "Engine/Data/Register.h"
#include "Engine/Scene/Component.h"

namespace {

/// Has the full name of a class in ClassTest.cpp, so it lies where it is never joined with that.
class Twin : public Component {
  FIELDS(Component)
};
const ClassRegistration<Twin> twin("SecondTwin");

}  // namespace

const Class& OtherTwin() { return Class::Of<Twin>(); }
