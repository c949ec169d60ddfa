/*
 * Lends pooled objects to a derived flight and steers them along the path that suits the screen's
 * orientation. TakeItem parents each object here, which is what lets ReturnItems find it on
 * deactivation: no list of flying objects is kept, so one moved to another parent would be missed.
 */
#include "Scripts/LevelFlow/Rewards/MovesFlight.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(MovesFlight)

const Ref<TweenPath>& MovesFlight::Path() const {
  return GameCanvas::Instance()->IsLandscape() ? _pathLS : _pathP;
}

Ref<PooledItem> MovesFlight::TakeItem(const std::string& name) {
  Ref<PooledItem> item = BoardPoolingManager::Instance()->GetObjectFromPool(name);
  if (!item) return nullptr;
  item->Object()->SetParent(Object(), false);
  item->Object()->SetPosition(Path()->Start());
  // The pool may hand out an object that an earlier use left faded.
  item->Object()->GetOrAdd<CanvasGroup>()->SetAlpha(1);
  Flying::Lift(item->Object());
  return item;
}

Task<> MovesFlight::FlyItem(Ref<PooledItem> item) {
  Ref<Tween::TweenController> controller = item ? item->Get<Tween::TweenController>() : nullptr;
  if (controller) controller->OverrideMoveTarget(Path(), nullptr, {}, "Move");
  co_await Flying::Arrival(controller);
}

void MovesFlight::ReturnItems() {
  for (const Ref<PooledItem>& item : Object()->GetAllBelow<PooledItem>(true)) item->ReturnAtOnce();
}
