#include "Scripts/Teams/Orders/OrderSign.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventConfigExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"

REGISTER(OrderSign)

namespace {

std::shared_ptr<const TeamEventConfig> CurrentEvent() {
  auto orders = PlayerEventManager::Get<TeamEventManager>();
  return orders ? orders->CurrentEvent() : nullptr;
}

/// The player's order, unless its time is over.
const TeamEventTask* HeldOrder(const TeamEventConfig* event) {
  if (!event || !event->ActiveTask) return nullptr;
  std::int64_t expiration = event->ActiveTask->ExpirationTimeMillis;
  bool isOver = expiration > 0 && expiration <= PlayerClockManager::CurrentEpoch();
  return isOver ? nullptr : &*event->ActiveTask;
}

}  // namespace

void OrderSign::Show() {
  std::shared_ptr<const TeamEventConfig> event = CurrentEvent();
  const TeamEventTask* order = HeldOrder(event.get());
  _taskProgressRoot->SetActive(order);
  _taskEmptyRoot->SetActive(!order);
  _alertAnimator->SetBool("active", !order);
  if (!order) return;
  int total = TeamEventConfigExtensions::GetTaskObjectivePoints(*event, *order);
  int done = TeamEventConfigExtensions::GetActiveTaskProgress(*event);
  float share = total > 0 ? static_cast<float>(done) / static_cast<float>(total) : 0;
  _progressFill->SetFillAmount(_progressRange.x + share * (_progressRange.y - _progressRange.x));
}

std::int64_t OrderSign::EndTime() {
  std::shared_ptr<const TeamEventConfig> event = CurrentEvent();
  const TeamEventTask* order = HeldOrder(event.get());
  if (order && order->ExpirationTimeMillis > 0) return order->ExpirationTimeMillis;
  return event ? event->EndTimeUtc : 0;
}
