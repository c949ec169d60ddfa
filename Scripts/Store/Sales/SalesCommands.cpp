#include "Scripts/Store/Sales/SalesCommands.h"

#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"
#include "Scripts/Store/Sales/SalesManager.h"

OpenIAPSalesPopupCommand::OpenIAPSalesPopupCommand(const std::string& saleId,
                                                   const std::string& popupTemplate,
                                                   const Class& popup)
    : OpenPopupCommand({.name = "OpenIAPSalesPopupCommand " + popupTemplate,
                        .type = CommandType::IAP_SALES,
                        .canExecute = [this, saleId] { return CanOpen(saleId); },
                        .popupTemplate = popupTemplate},
                       popup, [this, saleId](PopupController& opened) {
                         Pause();
                         if (auto* sale = dynamic_cast<BaseIAPSalePopupController*>(&opened))
                           sale->SaleId = saleId;
                         opened.Init();
                       }) {}

bool OpenIAPSalesPopupCommand::CanOpen(const std::string& saleId) {
  auto sale = EconomyManager::Instance().SalesManager().GetActiveSaleConfig(saleId);
  if (sale && !SalesManager::IsIntroDue(*sale)) SetExpired(true);
  return !IsExpired() && IsMapFree();
}

bool SaleSequenceCommand::SpawnSequence() {
  auto source = SequenceAsset().Get();
  if (!source) return false;
  TemplateNode root = source->Root();  // changed first, because its graph begins while it is made
  root.Change("Graph", ValueMap{{"variables", _variables}});
  return static_cast<bool>(Templates::Make(root));
}
