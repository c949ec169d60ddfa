#include "Engine/Animation/Motion.h"
#include "Engine/Cameras/CameraNoise.h"
#include "Engine/Cameras/TargetGroup.h"
#include "Engine/Data/Register.h"
#include "Engine/Math/Curve.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// Frames scenes, and hands the view back to the player.

namespace {

using Objects = std::vector<Ref<SceneObject>>;

const Ref<MapCamera>& PlayersCamera() { return MapGeometryManager::Instance()->MapCamera(); }
const Ref<MapCinematicCamera>& SceneCamera() {
  return MapGeometryManager::Instance()->CinematicCamera();
}

Objects ChildrenOf(const Ref<SceneObject>& group) { return group ? group->Children() : Objects(); }

void AddTargets(const Objects& targets) {
  for (const Ref<SceneObject>& target : targets) {
    if (target) SceneCamera()->AddTarget(target, 0, 1);
  }
}

class EnableQuestCamera : public ImmediateAction {
  FIELDS(ImmediateAction, _targetGroup, targets, enabled, matchCameraTarget)

  void Act() override {
    if (enabled) {
      AddTargets(targets);
      AddTargets(ChildrenOf(_targetGroup));
    }
    SceneCamera()->EnableCamera(enabled, 1, matchCameraTarget, false);
  }

  Ref<SceneObject> _targetGroup;
  Objects targets;
  bool enabled = true, matchCameraTarget = true;
};
REGISTER(EnableQuestCamera)

/// Also shows the main character.
class EnableCinematicCamera : public ImmediateAction {
  FIELDS(ImmediateAction, _cameraAnchors, enabled, matchCameraTarget, _cameraTargets)

  void Act() override {
    if (enabled) {
      AddTargets(_cameraAnchors);
      AddTargets(_cameraTargets);
    }
    SceneCamera()->EnableCamera(enabled, 1, matchCameraTarget, true);
  }

  Objects _cameraAnchors, _cameraTargets;
  bool enabled = true, matchCameraTarget = true;
};
REGISTER(EnableCinematicCamera)

/// The player's camera takes over for a frame, so that the view glides.
class SwitchQuestCameraTargets : public GraphAction {
  FIELDS(GraphAction, _targetGroup, targets)

 public:
  void OnEnter(const Finisher& finish) override {
    SceneCamera()->EnableCamera(false, 1, true, false);
    StartRoutine(&SwitchQuestCameraTargets::ShowNew, finish);
  }

 private:
  Task<> ShowNew(Finisher finish) {
    co_await NextFrame();
    AddTargets(targets);
    AddTargets(ChildrenOf(_targetGroup));
    SceneCamera()->EnableCamera(true, 1, true, false);
    finish();
  }

  Ref<SceneObject> _targetGroup;
  Objects targets;
};
REGISTER(SwitchQuestCameraTargets)

/// Switches a camera of the scene's own.
class EnableVirtualCamera : public ImmediateAction {
  FIELDS(ImmediateAction, _cameraObject, _targetGroup, _targets, enabled, matchCameraTarget,
         clearTargetGroup)

  void Act() override {
    Ref<VirtualCamera> camera = _cameraObject ? _cameraObject->Get<VirtualCamera>() : nullptr;
    if (!camera) return;
    if (enabled)
      Frame(*camera);
    else if (matchCameraTarget)
      PlayersCamera()->MatchCinematicTarget(camera->Object()->Position().Flat());
    camera->Object()->SetActive(enabled);
  }

  void Frame(const VirtualCamera& camera) {
    Ref<TargetGroup> group = camera.Followed() ? camera.Followed()->Get<TargetGroup>() : nullptr;
    if (!group) return;
    std::vector<TargetGroup::Target> framed;
    for (const Ref<SceneObject>& child : ChildrenOf(_targetGroup)) framed.push_back({child});
    for (const Ref<SceneObject>& target : _targets) framed.push_back({target});
    if (!clearTargetGroup)
      framed.insert(framed.end(), group->Targets().begin(), group->Targets().end());
    group->SetTargets(std::move(framed));
  }

  Ref<SceneObject> _cameraObject, _targetGroup;
  Objects _targets;
  bool enabled = false, matchCameraTarget = false, clearTargetGroup = false;
};
REGISTER(EnableVirtualCamera)

/// Does not wait until the shaking ends.
class VirtualCameraShake : public ImmediateAction {
  FIELDS(ImmediateAction, noiseProfile, virtualCamera, duration, fallOff)

  void Act() override {
    Ref<SceneObject> camera =
        virtualCamera ? virtualCamera : SceneCamera()->VirtualCamera()->Object();
    Ref<CameraNoise> noise = camera->GetOrAdd<CameraNoise>();
    noise->SetProfile(noiseProfile);
    Motions::Number(camera, 0, 1, duration, [noise, strength = fallOff](float time) {
      noise->SetAmplitude(strength.At(time));
    }).OnEnd([noise] { noise->SetAmplitude(0); });
  }

  Asset<NoiseProfile> noiseProfile;
  Ref<SceneObject> virtualCamera;  // the scene camera if not given
  float duration = 1;
  Curve fallOff;
};
REGISTER(VirtualCameraShake)

class UpdateMapCamera : public ImmediateAction {
  FIELDS(ImmediateAction, matchOrthoSize)

  void Act() override {
    if (matchOrthoSize)
      PlayersCamera()->MatchCinematicTarget();
    else
      PlayersCamera()->CenterTarget();
  }

  bool matchOrthoSize = true;
};
REGISTER(UpdateMapCamera)

class SetMapCameraZoomLevel : public ImmediateAction {
  FIELDS(ImmediateAction, zoomLevel)

 public:
  INNER_ENUM(ZoomLevel, DefaultZoom, MinZoom, MaxZoom)

 private:
  void Act() override {
    switch (zoomLevel) {
      case ZoomLevel::DefaultZoom:
        return PlayersCamera()->ResetOrthographicSize(0);
      case ZoomLevel::MinZoom:
        return PlayersCamera()->ZoomToMin();
      case ZoomLevel::MaxZoom:
        return PlayersCamera()->ZoomToMax();
    }
  }

  ZoomLevel zoomLevel = ZoomLevel::DefaultZoom;
};
REGISTER(SetMapCameraZoomLevel)

class GetCameraTarget : public ImmediateAction {
  FIELDS(ImmediateAction, cameraTarget)

  void Act() override { Store(cameraTarget, MapGeometryManager::Instance()->CameraTarget()); }

  Ref<SceneObject> cameraTarget;
};
REGISTER(GetCameraTarget)

/// Does nothing: the player may always turn the screen. Graphs may still name it.
class CinematicBlockOrientation : public ImmediateAction {
  FIELDS(ImmediateAction, BlockOrientation)

  void Act() override {}

  bool BlockOrientation = false;
};
REGISTER(CinematicBlockOrientation)

}  // namespace
