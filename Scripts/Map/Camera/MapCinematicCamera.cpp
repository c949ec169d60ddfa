#include "Scripts/Map/Camera/MapCinematicCamera.h"

#include "Engine/Cameras/CameraConfiner.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"

REGISTER(MapCinematicCamera)

void MapCinematicCamera::AddTarget(const Ref<SceneObject>& target, float radius, float weight) {
  _targets.push_back({target});
}

void MapCinematicCamera::AddTarget(const std::vector<Ref<SceneObject>>& targets, float radius,
                                   float weight) {
  for (const Ref<SceneObject>& target : targets) AddTarget(target, radius, weight);
}

void MapCinematicCamera::ReplaceTarget(const Ref<SceneObject>& old,
                                       const Ref<SceneObject>& target) {
  for (TargetGroup::Target& entry : _targets) {
    if (entry.object == old) entry.object = target;
  }
  if (Object()->IsOn()) _targetGroup->SetTargets(_targets);
}

void MapCinematicCamera::EnableCamera(bool enabled, float characterWeight,
                                      bool matchCinematicTarget, bool includeMainCharacter) {
  if (!enabled) return DisableCamera(matchCinematicTarget);
  Ref<CharacterMover> character;
  if (includeMainCharacter && CharacterManager::Exists())
    character = CharacterManager::Instance()->MainCharacter();
  if (character) _targets.push_back({character->Object(), characterWeight});
  _targetGroup->SetTargets(_targets);
  _targetGroup->Object()->SetActive(true);
  Object()->SetActive(true);
  _virtualCamera->Get<GroupFraming>()->SetMinimumSize(
      MapGeometryManager::Instance()->MapCamera()->ZoomLowerLimit());
}

void MapCinematicCamera::DisableCamera(bool matchCinematicTarget) {
  _targets.clear();
  _targetGroup->SetTargets({});
  _targetGroup->Object()->SetActive(false);
  if (matchCinematicTarget && Object()->IsOn())
    MapGeometryManager::Instance()->MapCamera()->MatchCinematicTarget(
        _virtualCamera->Object()->Position());
  Object()->SetActive(false);
}

void MapCinematicCamera::SetBounds(const Ref<BoxCollider>& collider) {
  vCamConfiner->SetBounds(collider);
}
