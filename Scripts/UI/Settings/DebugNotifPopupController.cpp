#include "Scripts/UI/Settings/DebugNotifPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(DebugNotifPopupController)
REGISTER(DebugNotifComponentController)

namespace {

std::string LocalTimeIn(int seconds) {
  std::int64_t utc = Clock::Utc() + std::int64_t{seconds} * 1000;
  std::int64_t local = utc / 1000 + Clock::ZoneOffset(utc) * 60;
  return Format("{0}\n{1:00}:{2:00}:{3:00}", Dates::DayOf(local * 1000), local / 3600 % 24,
                local / 60 % 60, local % 60);
}

}  // namespace

void DebugNotifPopupController::Init() {
  PopupController::Init();
  const NotificationEventManager& manager = NotificationEventManager::Instance();
  for (const auto& [kind, notification] : manager.GetScheduledNotifications())
    AddRow(ToText(kind), notification->ScheduledTime, true);
  for (const auto& [kind, refusal] : manager.GetFailedToScheduleNotifications())
    AddRow(Format("{0}\n{1}", kind, refusal.first), refusal.second->ScheduledTime, false);
}

void DebugNotifPopupController::AddRow(const std::string& evtName, int scheduledTime, bool good) {
  UIManager::Instance()->QueueComponent<DebugNotifComponentController>(
      _contentContainer, [=](Ref<DebugNotifComponentController> row) {
        if (!row) return;
        row->Object()->MoveToFront();  // callbacks come in order, the rows may not
        row->Init(evtName, LocalTimeIn(scheduledTime), good);
      });
}

void DebugNotifComponentController::Init(const std::string& evtName, const std::string& schedTime,
                                         bool good) {
  _eventText->SetText(evtName);
  _schedTimeText->SetText(schedTime);
  if (!good) _img->SetColor(_refusedColor);
  ComponentController::Init();
}
