#include "Engine/Data/Register.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace {

/// Lifts and lowers objects by buttons, to try out the scrim.
class ScrimTester : public Component {
  FIELDS(Component, _scrimObjects)
  METHODS(PushScrimLayer, PopScrimLayer)

 public:
  void PushScrimLayer() { ScrimController::Instance()->PushScrimLayer(_scrimObjects); }
  void PopScrimLayer() { ScrimController::Instance()->PopScrimLayer(); }

 private:
  std::vector<Ref<SceneObject>> _scrimObjects;
};

}  // namespace

REGISTER(ScrimTester)
