// Notices of sales, offers, the social network and downloads. Those of live events are in
// HudEventPlacementManager.

#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Popups/FacebookNotice.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/Store/Offers/LapsedPayerNotice.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleNoticeV2.h"
#include "Scripts/UI/Notices/NoticesController.h"

namespace {

using Feature = FeatureGates::FeatureType;
using SocialInvitation = FacebookNotice::FacebookNoticeType;

SalesManager& Sales() { return EconomyManager::Instance().SalesManager(); }

/// None unless connecting an account would still earn its reward.
std::optional<SocialInvitation> InvitationToConnect() {
  if (!GameManager::Exists() ||
      EconomyManager::Instance().IsOneTimeBundleOwned(Constants::IncentivizedFBConnectBundleId)) {
    return std::nullopt;
  }
  if (AuthManager::IsAppleLoginSupported()) {
    if (IsFeatureOn(Feature::SOCIAL_HUB) && AuthManager::Instance().IsAnonymous())
      return SocialInvitation::SOCIAL_HUB;
  } else if (IsFeatureOn(Feature::INCENTIVIZED_FB_CONNECT) &&
             !AuthManager::IsLoggedInToFacebook()) {
    return SocialInvitation::FB_CONNECT;
  }
  return std::nullopt;
}

/// For a notice whose `Init` takes what it announces.
template <class T, class Subject>
std::function<void(Notice&)> InitWith(Subject subject) {
  return [subject](Notice& notice) {
    if (auto* own = dynamic_cast<T*>(&notice)) own->Init(subject);
  };
}

}  // namespace

void NoticesController::OnActivated() {
  Events::AddListenerWhileActive(this, &NoticesController::OnDownloadEvent);
  Events::AddListenerWhileActive(this, &NoticesController::OnFacebookEvent);
  Events::AddListenerWhileActive(this, &NoticesController::OnAuthEvent);
  Events::AddListenerWhileActive(this, &NoticesController::OnPiggyEvent);
  Events::AddListenerWhileActive(this, &NoticesController::OnIAPSaleEvent);
  Events::AddListenerWhileActive(this, &NoticesController::OnLapsedPayerEvent);
  Events::AddListenerWhileActive(this, &NoticesController::OnProductsKnown);
  // A download of land may have ended, or failed, while this was inactive.
  bool isLandKnown = GameSceneManager::Exists() && !GameSceneManager::Instance()->LoadingBundle();
  if (isLandKnown) GameSceneManager::Instance()->RefreshDownloadNotice();
}

void NoticesController::OnDownloadEvent(const DownloadNoticeEvent& event) {
  TryInitAndTransitionNotice("DownloadNotice", EventType::DownloadNotice,
                             {.enable = event.Enable, .stillAddComponentWhenDisabled = true});
}

void NoticesController::OnPiggyEvent(const PiggyNoticeEvent&) {
  TryInitAndTransitionNotice("PiggyEventNotice", EventType::PiggyEventNotice,
                             {.enable = PiggyBankUtils::IsPiggyBankUnlocked()});
}

// Sales and offers.

bool NoticesController::IsIAPSaleEnabled(const std::string& saleId) {
  std::optional<BackendHolidaySalesConfig> sale = Sales().GetActiveSaleConfig(saleId);
  if (!sale || !sale->IsRunning() || !sale->IAPStoreProductsFetched()) return false;
  if (sale->IsSalesCompletedByPlayer() && sale->RemoveNoticeOnComplete) return false;
  int level = ThePlayer().HighestCompletedLevelId();
  return level >= sale->MinimumSurfacingLevel && IsFeatureOn(Feature::IAP_SALE_EVENT);
}

/// Shows each sale once. Sales whose prices are not known yet follow when they are.
void NoticesController::ShowRunningSales() {
  for (const BackendHolidaySalesConfig& sale : Sales().GetActiveSaleConfigs()) {
    bool canShow =
        sale.IsRunning() && sale.IAPStoreProductsFetched() && !MetaGameModeUtils::IsEventOnScene();
    if (!canShow || !_salesShown.insert(sale.Id).second) continue;
    Sales().TryShowSalesIntro(sale.Id);
    OnIAPSaleEvent({.Enable = true, .SalesId = sale.Id});
  }
}

void NoticesController::OnIAPSaleEvent(const IAPSaleNoticeEvent& event) {
  std::string saleId = event.SalesId, key = KeyOf(EventType::IAPSaleNotice, saleId);
  if (!IsIAPSaleEnabled(saleId)) return Ask(key, false);
  Ask(key, true, Bind([this, saleId](Completion<Ref<Notice>> arrived) {
        Sales().InitializeProperSalesNotice(Object(), saleId, [arrived](Ref<IAPSaleNotice> notice) {
          if (notice) notice->Init();
          arrived(notice);
        });
      }));
}

void NoticesController::ShowStarterBundles() {
  if (!IsFeatureOn(Feature::STARTER_BUNDLE_V2) || !StarterBundleV2Manager::Exists()) return;
  for (const auto& [index, bundle] : StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles)
    OnStarterBundleV2Event({.Enable = true, .BundleId = bundle.PriceBundleId, .Bundle = bundle});
}

void NoticesController::OnStarterBundleV2Event(const StarterBundleV2HUDEvent& event) {
  bool isActive = event.Enable && IsFeatureOn(Feature::STARTER_BUNDLE_V2) &&
                  EconomyManager::Instance().IapBundleExists(event.Bundle.PriceBundleId) &&
                  !StarterBundleV2Manager::Instance()->BundleExpired(event.Bundle);
  TryInitAndTransitionNotice("StarterBundleNoticeV2", EventType::StarterBundleNotice,
                             {.enable = isActive,
                              .customInit = InitWith<StarterBundleNoticeV2>(event.Bundle),
                              .customKey = event.BundleId});
}

void NoticesController::OnLapsedPayerEvent(const LapsedPayerHUDEvent& event) {
  TryInitAndTransitionNotice(
      event.Bundle.IsLockedOffer ? "LockedOfferNotice" : "LapsedPayerNotice",
      EventType::LapsedPayerNotice,
      {.enable = event.Enable, .customInit = InitWith<LapsedPayerNotice>(event.Bundle)});
}

// The social network.

void NoticesController::OnFacebookEvent(const FacebookNoticeEvent& event) {
  RefreshFacebookNotice(event.Enable);
}

void NoticesController::RefreshFacebookNotice(bool mayShow) {
  std::optional<SocialInvitation> invitation = mayShow ? InvitationToConnect() : std::nullopt;
  bool enabled = invitation.has_value();
  TryInitAndTransitionNotice(
      "FacebookNotice", EventType::FacebookNotice,
      {.enable = enabled,
       .customInit = InitWith<FacebookNotice>(invitation.value_or(SocialInvitation::FB_CONNECT)),
       .forceRefreshExisting = enabled});
}

void NoticesController::OnAuthEvent(const AuthEvent& event) {
  using enum AuthEvent::Type;
  switch (event.EventType) {
    case AppleLinkSuccess:
    case AppleUnlinkSuccess:
    case FacebookLinkSuccess:
    case FacebookUnlinkSuccess:
      return RefreshFacebookNotice();
    case BackendIdentityChange:
      RefreshFacebookNotice();
      return OnPiggyEvent({});
    default:
      return;
  }
}
