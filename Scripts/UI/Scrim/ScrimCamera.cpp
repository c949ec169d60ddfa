#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"

namespace {

/// Draws the lifted objects of the world above the interface, as large as the scene's own camera
/// shows them. The scrim switches it on.
class ScrimCamera : public Component {
  FIELDS(Component, _scrimCamera, _mainCamera)

 protected:
  void LateTick() override {
    if (_scrimCamera->IsEnabled()) _scrimCamera->SetSize(_mainCamera->Size());
  }

 private:
  Ref<Camera> _scrimCamera, _mainCamera;
};

}  // namespace

REGISTER(ScrimCamera)
