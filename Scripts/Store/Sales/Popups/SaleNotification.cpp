#include "Scripts/Store/Sales/Popups/SaleNotification.h"

#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Sales/SalesManager.h"

namespace NotificationEvents {
namespace {

struct SaleMoment {
  NotificationEvent::EventType type;
  LocalNotifType kind;
  const char* key;
};
constexpr SaleMoment SaleMoments[] = {
    {NotificationEvent::EventType::StartingNow, LocalNotifType::SaleEventStart,
     "startNotificationKey"},
    {NotificationEvent::EventType::EndingSevenDays, LocalNotifType::SaleEventEndSevenDay,
     "7dEndingNotificationKey"},
    {NotificationEvent::EventType::EndingOneDay, LocalNotifType::SaleEventEndOneDay,
     "24hEndingNotificationKey"},
};

const SaleMoment* MomentOf(NotificationEvent::EventType type) {
  auto moment = std::ranges::find(SaleMoments, type, &SaleMoment::type);
  return moment == std::end(SaleMoments) ? nullptr : moment;
}

/// Whether the player can still buy something, and the game would show the sale by itself.
bool IsForPlayer(const BackendHolidaySalesConfig& sale) {
  return !PlayerPersistenceManager::IsPlayerLoaded() ||
         !(sale.IsSalesCompletedByPlayer() || SalesManager::IsSaleAutoSurfacingLocked(sale));
}

/// Null if there is no sale for the player.
const BackendHolidaySalesConfig* FirstSale() {
  for (const auto& [id, sale] : EconomyManager::Instance().SalesManager().HolidaySalesConfigs()) {
    if (IsForPlayer(sale)) return &sale;
  }
  return nullptr;
}

}  // namespace

SaleEvent::SaleEvent(EventType type) : NotificationEvent(type) {
  const SaleMoment* moment = MomentOf(type);
  const BackendHolidaySalesConfig* sale = FirstSale();
  if (!moment || !sale) return;
  _notifKey = moment->key;
  auto text = sale->NotificationKeys.find(_notifKey);
  if (text != sale->NotificationKeys.end())
    InitEvent(sale->StartTime, sale->EndTime, type, moment->kind, text->second, NoVariants);
}

LocalNotifType SaleEvent::GetLocalNotifType(EventType type) {
  const SaleMoment* moment = MomentOf(type);
  return moment ? moment->kind : LocalNotifType::Invalid;
}

NotificationEvent::Verdict SaleEvent::CanSchedule() const {
  if (Verdict verdict = NotificationEvent::CanSchedule(); verdict != Verdict::CanSchedule)
    return verdict;
  if (!IsSetupComplete()) return Verdict::Fail_Incomplete_Setup;
  if (!IsFeatureOn(FeatureGates::FeatureType::IAP_SALE_EVENT) ||
      !IsFeatureOn(FeatureGates::FeatureType::IAP_SALE_EVENT_NOTIFICATIONS))
    return Verdict::Fail_Feature_Disabled;
  const BackendHolidaySalesConfig* sale = FirstSale();
  if (!sale) return Verdict::Fail_No_Sales_Configs;
  if (EvtType == EventType::StartingNow && sale->IsStarted())
    return Verdict::Fail_Scheduling_Time_Passed;
  auto text = sale->NotificationKeys.find(_notifKey);
  if (text == sale->NotificationKeys.end()) return Verdict::Fail_Sale_Already_Completed;
  return text->second.empty() ? Verdict::Fail_Invalid_Localization : Verdict::CanSchedule;
}

}  // namespace NotificationEvents
