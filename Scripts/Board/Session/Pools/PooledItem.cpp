#include "Scripts/Board/Session/Pools/PooledItem.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Bursts/ParticleHelpers.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(PooledItem)

void PooledItem::Activate(const Vector3& position, const Quaternion& rotation) {
  _inUse = true;
  _sentToPool = false;
  ++_number;
  Object()->SetParent(_manager->_activeHolder, false);
  Object()->SetLocalScale(_scale);
  Object()->SetPosition(position);
  Object()->SetRotation(rotation);
  Object()->SetActive(true);
  if (_lifeTime > 0) ReturnToPool(_lifeTime);
}

void PooledItem::ReturnToPool(float delay) {
  if (!_inUse || std::exchange(_sentToPool, true)) return;
  if (delay <= 0) return Return();
  auto after = Get<PfxTimeScale>() ? Timers::AfterReal : Timers::After;
  _return = after(delay, Bind([this] { Return(); }));
}

void PooledItem::OnNextReturn(std::function<void()> listener) {
  auto number = std::make_shared<int>();
  *number = ReturnedToPool.Add([this, number, listener = std::move(listener)] {
    ReturnedToPool.Remove(*number);
    listener();
  });
}

void PooledItem::Return() {
  _sentToPool = true;
  _return.Cancel();
  const Ref<SceneObject>& object = Object();
  if (ScrimController::Exists() &&
      ScrimController::Instance()->IsSceneObjectInAnyScrimLayer(object))
    ScrimController::Instance()->RemoveSceneObjectFromScrim(object);
  Motions::StopAllOf(object);
  object->SetActive(false);
  if (VFXManager::Exists()) VFXManager::Instance()->RemoveEffect(*this);
  if (auto detail = Get<PfxLOD>()) detail->Reduce(false);
  object->SetParent(_manager->_inActiveHolder);  // stays in place: a hit may still ask where it is
  if (object->Layer() != _layer) object->SetLayer(_layer, true);
  ReturnedToPool();
  _inUse = false;
}
