#include <algorithm>

#include "Backend/Calendar/Calendar.h"
#include "Backend/LocalBackend.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"
#include "Scripts/Store/Sales/Popups/IAPSaleNotice.h"
#include "Scripts/Store/Sales/Popups/SaleTheme.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/Store/Shop/StoreSalesBundleComponent.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

/// Every theme's sale as in the calendar, but running now.
void OfferAll(Visit&, Arguments) {
  std::int64_t now = Clock::Utc();
  Value sales = Value::List();
  Calendar& calendar = LocalBackend::Instance().Cloud().Schedule();
  for (const CalendarRun& run : calendar.Between(now, now + TimeSpan::Days(360).milliseconds)) {
    if (run.Family() != "holiday_sales") continue;
    Value sale = run.Config();
    sale["Id"] = sale["Type"];
    sale["StartTime"] = now - TimeSpan::Days(1).milliseconds;
    sale["EndTime"] = now + TimeSpan::Days(4).milliseconds;
    sale["MinimumSurfacingLevel"] = 1'000'000;
    sales.Items().push_back(sale);
  }
  LocalBackend::Instance().RemoteConfig().Set("holiday_sales", WriteJson(sales));
}

/// Opens a theme's template with the sale of a type.
void OpenTemplate(Visit& visit, const std::string& key, const std::string& saleId) {
  const Class* type = SaleTheme::ClassOf(key);
  if (!type) throw std::runtime_error("there is no " + key);
  Ref<PopupController> popup = OpenPopup(visit, *type, {.templateKey = key});
  if (auto* sale = dynamic_cast<BaseIAPSalePopupController*>(popup.Get())) sale->SaleId = saleId;
  popup->Init();
}

SaleTheme ThemeNamed(Argument type) {
  auto theme = SaleTheme::Find(type.text);
  if (!theme) type.Refuse("no type of sales");
  return *theme;
}

void ShowNotice(Visit& visit, Arguments words) {
  Ref<NoticesController> columns =
      UIManager::Instance()->MapHUD()->Object()->GetAllBelow<NoticesController>(true).at(0);
  UIManager::Instance()->AddComponent<IAPSaleNotice>(
      columns->Object(),
      [columns, sale = words[1].text](Ref<IAPSaleNotice> notice) {
        if (!notice) return;
        notice->SaleId = sale;
        notice->Init();
        columns->RegisterNotice(notice);
      },
      {.templateKey = words[0].text});
  visit.Finger().Wait(Visit::Frame);
}

/// Shows the team sale's cell among the packs of the open store, which has none itself.
void ShowGuildCell(Visit& visit, Arguments) {
  SalesManager& sales = EconomyManager::Instance().SalesManager();
  auto sale = sales.GetActiveSaleConfig("guild");
  if (!sale) throw std::runtime_error("say \"all sales\" first");
  std::vector<StoreItem> bundles = sales.GetPurchasableSaleStoreItems("guild");
  auto paid = std::ranges::find_if(
      bundles, [](const StoreItem& bundle) { return bundle.HasTag(ItemTag::IAPBUNDLE); });
  if (paid == bundles.end()) throw std::runtime_error("the sale has none for money");
  UIManager::Instance()->AddComponent<StoreSalesBundleComponent_Guild>(
      World::FindByName("Packs"),
      [sale, bundle = *paid](const Ref<StoreSalesBundleComponent_Guild>& cell) {
        if (!cell) return;
        cell->Object()->MoveToBack();
        cell->Init(bundle, "", nullptr, *sale, 0);
      });
  visit.Finger().Wait(Visit::Frame);
}

const Words salesWords(
    "Timed sales",
    {
        {"all sales", "run at once, and none shows itself; to be said before the start", OfferAll},
        {"open sale TYPE", "its popup",
         [](Visit& v, Arguments a) { OpenTemplate(v, ThemeNamed(a[0]).popup, a[0].text); }},
        {"open sale-unlocked TYPE", "what tells that it has opened",
         [](Visit& v, Arguments a) { OpenTemplate(v, ThemeNamed(a[0]).unlocked, a[0].text); }},
        {"open sale-template KEY TYPE", "any theme's popup, with the sale of a type",
         [](Visit& v, Arguments a) { OpenTemplate(v, a[0].text, a[1].text); }},
        {"guild-cell", "a bundle of that sale, in the open store", ShowGuildCell},
        {"sale-notice KEY TYPE", "any theme's notice, with the sale of a type", ShowNotice},
    });

}  // namespace
