#include "Engine/Data/Register.h"
#include "Engine/Scene/Component.h"

namespace {

/// Has the full name of a class in ClassTest.cpp. Files of one folder are compiled together, so it
/// has its own.
class Twin : public Component {
  FIELDS(Component)
};
const ClassRegistration<Twin> twin("SecondTwin");

}  // namespace

const Class& OtherTwin() { return Class::Of<Twin>(); }
