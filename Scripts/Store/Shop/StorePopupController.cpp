#include "Scripts/Store/Shop/StorePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Shop/StoreItemComponent.h"
#include "Scripts/Store/Shop/StoreMoreComponent.h"
#include "Scripts/UI/Framework/UIManager.h"

// How the store opens and closes. What it sells is in StoreItems.cpp.

REGISTER(StorePopupController)

namespace {

/// Shows the coin counter above the scrim, or hides it. In the kitchen, whose bar has more on it,
/// the kitchen's display shows its own.
void LiftCoins(bool lifted) {
  Ref<CakeDecoratorEventHud> kitchen =
      CakeDecoratorEventManager::SceneIsLoaded()
          ? UIManager::Instance()->GetEventHudInstanceComponent<CakeDecoratorEventHud>()
          : nullptr;
  if (kitchen)
    kitchen->ScrimTopBarForStore(lifted);
  else if (lifted)
    MetaGameModeUtils::ShowTopScrimBar();
  else
    MetaGameModeUtils::HideTopScrimBar();
}

}  // namespace

void StorePopupController::Open(const std::string& context, StorePopupEventHandler* handler) {
  UIManager::Instance()->OpenPopup<StorePopupController>(
      [context, visitor = StoreVisitor(handler)](Ref<StorePopupController> store) {
        if (!store) return visitor.HearOfCancel();
        store->Init(context, visitor.OrNull());
      });
}

void StorePopupController::Init(const std::string& context, StorePopupEventHandler* handler) {
  _popupEventHandler = handler;
  if (GameManager::IsGameOffline()) {
    OnCancel();
    return GameManager::Instance()->OpenOnlineRequiredPopup();
  }
  Events::AddListener(this, &StorePopupController::OnPurchaseSuccess);
  Events::AddListener(this, &StorePopupController::OnMoreItems);
  Events::AddListener(this, &StorePopupController::OnProductsKnown);
  Events::AddListener(this, &StorePopupController::OnStoreUnreachable);
  Events::AddListener(this, &StorePopupController::OnLatePurchase);
  Events::AddListener(this, &StorePopupController::OnLadderUpdate);
  Events::AddListener(this, &StorePopupController::OnTenLayerLadderUpdate);
  if (IsFeatureOn(FeatureGates::FeatureType::ADS))
    Events::AddListener(this, &StorePopupController::OnAdsManagerUpdate);
  PopupController::Init();
  _context = MetaGameModeUtils::GetStoreMetaContext(context);
  _adsRemovalBanner->SetActive(IsAdsRemovalOffered());
  _sortsForSpender =
      PlayerRecord().maxSpend > ExperimentManager::Instance().MaxSpentThresholdForSorting();
  InitializeStoreItems();
  if (!InAppPurchaseManager::Instance().IsInitialized()) AwaitProducts();
  AnalyticsManager::TrackAttributionStoreOpen();
}

bool StorePopupController::IsAdsRemovalOffered() {
  constexpr int DaysWithoutAds = 6;
  const PlayerData& player = PlayerRecord();
  return player.maxSpend < 1 && player.DaysSinceInstall() > DaysWithoutAds;
}

void StorePopupController::TransitionIn(PopupAnimationState) {
  PopupController::TransitionIn(PopupAnimationState::Enter);
  if (GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene)
    UIManager::Instance()->OpenMapHUD(true, false, false, false);
  LiftCoins(true);
}

void StorePopupController::OnCancel() {
  if (IsClosing()) return;
  _popupEventHandler.HearOfCancel();
  ClosePopupAndClean();
}

void StorePopupController::ClosePopupAndClean() {
  ClosePopup([] { LiftCoins(false); });
}

/// Only after its own advertisement: another one may have ended with the link that opens the store.
void StorePopupController::OnAdsManagerUpdate(const AdsManagerUpdateEvent& event) {
  if (event.AdPlacement == AdPlacement::STORE_ITEM &&
      event.AdStatus == AdsManagerUpdateEvent::Status::CLOSED)
    OnCancel();
}

void StorePopupController::OnLadderUpdate(const LadderEventUpdate&) {
  if (!PlayerEventManager::Get<LadderEventManager>()->IsEventActive()) OnCancel();
}

void StorePopupController::OnTenLayerLadderUpdate(const TenLayerLadderEventUpdate&) {
  if (!PlayerEventManager::Get<TenLayerLadderEventManager>()->IsEventActive()) OnCancel();
}
