#include "Backend/Phone/PhoneNotifications.h"

#include <algorithm>

#include "Backend/Phone/PhoneBanner.h"
#include "Backend/Phone/PhonePermissions.h"
#include "Engine/Data/Json.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Services/Android/AndroidPermissions.h"

void PhoneNotifications::Start(Opened opened) {
  _opened = std::move(opened);
  SettleDue();
  if (!_memory.arrived.empty()) MainThread::Post([this] { ShowArrived(); });
}

bool PhoneNotifications::AreEnabled() const {
  return _permissions.IsGranted(AndroidPermissions::PostNotifications);
}

void PhoneNotifications::Set(const LocalNotification& notification) {
  Cancel(notification.id);
  _memory.pending.push_back({notification.id, notification.action,
                             Clock::Utc() + notification.delayMs, notification.intervalMs,
                             notification.title, notification.message, notification.bigIcon});
  _memory.Save();
}

void PhoneNotifications::Cancel(int id) {
  SettleDue();
  if (std::erase_if(_memory.pending, [id](const auto& pending) { return pending.id == id; }) > 0)
    _memory.Save();
}

void PhoneNotifications::SettleDue() {
  std::int64_t now = Clock::Utc();
  auto isDue = [now](const PhoneMemory::Notification& pending) { return pending.due <= now; };
  if (std::ranges::none_of(_memory.pending, isDue)) return;
  for (PhoneMemory::Notification& pending : _memory.pending) {
    if (!isDue(pending)) continue;
    if (AreEnabled()) _memory.arrived.push_back(pending);
    if (pending.intervalMs > 0)
      pending.due += ((now - pending.due) / pending.intervalMs + 1) * pending.intervalMs;
  }
  std::erase_if(_memory.pending, isDue);
  _memory.Save();
  MainThread::Post([this] { ShowArrived(); });
}

/// Shows only the newest, with the number of the others.
void PhoneNotifications::ShowArrived() {
  if (_memory.arrived.empty() || !_opened) return;
  auto arrived = std::exchange(_memory.arrived, {});
  _memory.Save();
  const auto& newest = *std::ranges::max_element(arrived, {}, &PhoneMemory::Notification::due);
  std::string heading = newest.title.empty() ? Localize("Phone_App") : newest.title;
  if (arrived.size() > 1)
    heading = Localize("Phone_Earlier", heading, static_cast<int>(arrived.size()) - 1);
  std::string payload = WriteJson(ValueMap{{"Id", newest.id}, {"Action", newest.action}});
  PhoneBanner::Show({heading, newest.message, newest.icon, [this, payload] { _opened(payload); }});
}
