#include "Engine/Cameras/VirtualCamera.h"

#include <cmath>
#include <vector>

#include "Engine/Cameras/CameraConfiner.h"
#include "Engine/Cameras/TargetGroup.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"

REGISTER(VirtualCamera)

namespace {

std::vector<VirtualCamera*> on;  // in the order in which they were switched on
const Reset resetOn([] { on.clear(); });

}  // namespace

void VirtualCamera::OnActivated() {
  on.push_back(this);
  Cut();
}

void VirtualCamera::OnDeactivated() { std::erase(on, this); }

Ref<VirtualCamera> VirtualCamera::Live() {
  VirtualCamera* live = nullptr;
  for (VirtualCamera* camera : on) {
    if (!live || camera->_priority >= live->_priority) live = camera;
  }
  return live;
}

Shot VirtualCamera::Wanted(float aspect) const {
  Shot still{Object()->Position().Flat(), _size};
  if (!_follow) return still;
  Ref<TargetGroup> group = _follow->Get<TargetGroup>();
  if (!group) return {_follow->Position().Flat(), _size};
  if (group->IsEmpty()) return _isCut ? still : _last;
  Ref<GroupFraming> framing = Get<GroupFraming>();
  return framing ? framing->Frame(group->Area(), aspect) : Shot{group->Area().Center(), _size};
}

Shot VirtualCamera::Take(float aspect) {
  Shot shot = Wanted(aspect);
  if (!std::exchange(_isCut, false) && _lag > 0) {
    float way = 1 - std::exp(-Clock::Delta() / _lag);
    shot = {Lerp(_last.middle, shot.middle, way), Lerp(_last.size, shot.size, way)};
  }
  if (Ref<CameraConfiner> confiner = Get<CameraConfiner>()) shot = confiner->Confine(shot, aspect);
  _last = shot;
  if (Object()->Position().Flat() != shot.middle)
    Object()->SetPosition(Vector3(shot.middle, Object()->Position().z));
  return shot;
}
