#include "Engine/Cameras/CameraConfiner.h"
#include "Engine/Cameras/TargetGroup.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"

namespace {

/// A virtual camera of a quest's scene: it comes no closer than the player can, and stays within
/// the same bounds.
class QuestVirtualCamera : public Component {
  FIELDS(Component, _virtualCamera)

 protected:
  void OnCreated() override {
    const Ref<MapCamera>& map = MapGeometryManager::Instance()->MapCamera();
    if (Ref<GroupFraming> framing = _virtualCamera->Get<GroupFraming>())
      framing->SetMinimumSize(map->ZoomLowerLimit());
    else
      _virtualCamera->SetSize(map->GetDefaultZoom());
    if (Ref<CameraConfiner> confiner = _virtualCamera->Get<CameraConfiner>())
      confiner->SetBounds(map->CameraBounds());
  }

 private:
  Ref<VirtualCamera> _virtualCamera;
};

}  // namespace

REGISTER(QuestVirtualCamera)
