#include "Scripts/Store/Sales/Popups/IAPSaleUnflippablePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/ThreadManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/SalesProgressData.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/UI/Framework/SelfOpened.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(IAPSaleUnflippablePopupController)

namespace {

constexpr double SecondsToNextBundle = 0.2;

Task<> ShowSaleAgain(std::string saleId) {
  Ref<PopupController> popup =
      co_await EconomyManager::Instance().SalesManager().InitializeProperPopupController(saleId,
                                                                                         {});
  if (!popup) co_return;
  popup->Object()->Add<SelfOpened>();
  popup->Init();
}

void ShowRestOf(const std::string& saleId) {
  auto sale = EconomyManager::Instance().SalesManager().GetActiveSaleConfig(saleId);
  if (!sale || sale->IsSalesCompletedByPlayer()) return;
  MainThreadContinue(TimeSpan::Seconds(SecondsToNextBundle), [saleId] { ShowSaleAgain(saleId); });
}

void ShowBought(const RewardMap& reward, const std::string& saleId) {
  if (GameSceneManager::Instance()->CurrentSceneType() != SceneType::MapScene) return;
  ShowReward(reward, {.occasion = {.type = RewardType::PurchaseComplete},
                      .skipTweens = true,
                      .callback = [saleId] { ShowRestOf(saleId); }});
}

}  // namespace

void IAPSaleUnflippablePopupController::Init() {
  if (!BeginSale()) return;
  if (!IsPlayersSale()) return ClosePopup();
  MarkIntroPlayed();
  _headerText->SetText(Sale().HeaderTextKey.empty() ? TextOf("title_iap_")
                                                    : Localize(Sale().HeaderTextKey));
  ShowBundles();
  if (_setBundleImagesFromConfig) ShowPacks(SaleBundles().size());
  _countdown->Init(
      {.TimeLeft = [end = Sale().EndTime] { return PlayerClockManager::TimeLeftUntil(end); },
       .IsOn = [sale = Sale()] { return !sale.IsExpired(); },
       .IsLastChance = [sale = Sale()] { return sale.IsLastChanceEnabled(); },
       .OnEnded = Bind([this] { ClosePopup(); })});
  PopupController::Init();
}

void IAPSaleUnflippablePopupController::OnCancel() {
  if (Sale().IsLastChanceEnabled()) {
    Progress()->LastChanceDeclined = true;
    Events::Raise(NoticesController::IAPSaleNoticeEvent{.Enable = false, .SalesId = SaleId});
  }
  ClosePopup();
}

void IAPSaleUnflippablePopupController::StorePopupPurchaseSucceeded() {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(LastBundlePurchased());
  RewardMap reward = bundle ? bundle->Reward : RewardMap();
  ClosePopup([reward, sale = SaleId] { ShowBought(reward, sale); });
}
