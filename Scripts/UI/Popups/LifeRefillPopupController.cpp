#include "Scripts/UI/Popups/LifeRefillPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/PlayerEventManager.h"
#include "Scripts/LiveEvents/TenLayerLadderEventManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(LifeRefillPopupController)

namespace {

PlayerPersistenceManager& Player() { return *PlayerPersistenceManager::Instance(); }

bool IsIn(MetaGameMode modes) { return HasAny(MetaGameModeUtils::CurrentMode(), modes); }
bool IsInLadderEvent() { return IsIn(MetaGameMode::LADDER | MetaGameMode::TLL); }
bool IsInTenLayers() { return IsIn(MetaGameMode::TLL) && !IsIn(MetaGameMode::LADDER); }

const StoreItem* RefillBundle() {
  std::string bundleId = Constants::RefillLivesBundleId;
  if (Ref<TenLayerLadderEventManager> tenLayers =
          PlayerEventManager::Get<TenLayerLadderEventManager>();
      IsInTenLayers() && tenLayers->CurrentEvent())
    bundleId = tenLayers->CurrentEvent()->lifeRefillCostBundleId;
  return EconomyManager::Instance().GetBundleInfo(bundleId);
}

}  // namespace

void LifeRefillPopupController::Init(bool claimFreeLife, std::function<void()> onCancel,
                                     std::function<void()> onPlayerLivesUpdated) {
  _claimFreeLife = claimFreeLife;
  _onCancel = std::move(onCancel);
  _onPlayerLivesUpdated = std::move(onPlayerLivesUpdated);
  SetCloseWithBackButton(!claimFreeLife);
  Events::AddListener(this, &LifeRefillPopupController::OnPlayerLivesUpdated);
  Events::AddListener(this, &LifeRefillPopupController::OnPlayerDataLoaded);
  Events::AddListener(this, &LifeRefillPopupController::OnMetaGameModeUpdated);
  Refresh();
  PopupController::Init();
}

void LifeRefillPopupController::Refresh() {
  bool isUnlimited = !IsInLadderEvent() && Player().HasInfiniteLives();
  bool isFull = isUnlimited || (!IsInLadderEvent() && Player().HasMaxLives());
  _title->SetTerm(IsInTenLayers() ? "TryAgainTitle" : "Lives");
  _messageText->SetTerm(MessageKey());
  _livesCounter->SetText(ToText(Player().CurrentLives()));
  _livesCounter->Object()->SetActive(!isUnlimited && !IsInLadderEvent());
  _unlimitedLivesIcon->SetActive(isUnlimited);
  _claimButton->SetActive(_claimFreeLife);
  _closeButton->SetActive(!_claimFreeLife);
  _buyButton->SetActive(!_claimFreeLife && !isFull);
  _okayButton->SetActive(!_claimFreeLife && isFull);
  if (const StoreItem* bundle = RefillBundle())
    _buttonPriceText->SetText(
        ToText(bundle->GetBundleCurrencyCost(Constants::HardCurrencyId, true)));
}

std::string LifeRefillPopupController::MessageKey() const {
  if (_claimFreeLife) return "Msg_Claim_Lives";
  if (IsInTenLayers()) return "Msg_Refill_Ten_Layer_Event_Lives";
  if (IsInLadderEvent()) return "Msg_Refill_Event_Lives";
  return Player().HasMaxLives() ? "Msg_Lives_Full" : "Msg_Refill_Lives";
}

void LifeRefillPopupController::OnConfirmRefill() {
  if (IsClosing()) return;
  if (_claimFreeLife)
    Claim();
  else
    Buy();
}

void LifeRefillPopupController::Claim() {
  EconomyManager::Instance().ConsumeItem(
      Constants::FreeRefillItemID, 1, [] { Player().RefillAllLives(); },
      [] { GameManager::Instance()->OpenNetworkErrorPopup(); });
}

void LifeRefillPopupController::Buy() {
  if (EconomyManager::Instance().CanAffordBundle(RefillBundle()))
    MetaGameModeUtils::RequestRefillLivesInCurrentGameMode({});
  else
    TellOfMissingCoins();
}

void LifeRefillPopupController::OnCancel() {
  PopupController::OnCancel();
  if (auto onCancel = std::exchange(_onCancel, nullptr)) onCancel();
}

void LifeRefillPopupController::OnPlayerLivesUpdated(const PlayerLivesUpdatedEvent&) {
  if (IsClosing()) return;
  Refresh();
  MetaGameModeUtils::OnPlayerLivesUpdated([this](auto onClosed) { ClosePopup(onClosed); });
  if (auto onUpdated = std::exchange(_onPlayerLivesUpdated, nullptr)) onUpdated();
}

void LifeRefillPopupController::OnPlayerDataLoaded(const PlayerDataLoadedEvent&) {
  if (!IsInLadderEvent() && Player().HasMaxLives()) ClosePopup();
}

void LifeRefillPopupController::OnMetaGameModeUpdated(const MetaGameModeUpdatedEvent& event) {
  if (event.Old != event.New) ClosePopup();
}
