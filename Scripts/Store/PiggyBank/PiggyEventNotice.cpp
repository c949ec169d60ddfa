#include "Scripts/Store/PiggyBank/PiggyEventNotice.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"
#include "Scripts/Store/PiggyBank/PiggyEventPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(PiggyEventNotice)

void PiggyEventNotice::Init() {
  Events::AddListener(this, &PiggyEventNotice::OnUpdate);
  Events::AddListener(this, &PiggyEventNotice::OnInventoryUpdated);
  Events::AddListener(this, &PiggyEventNotice::OnPlayerDataLoaded);
  RefreshIcon();
  Notice::Init();
}

void PiggyEventNotice::OnActivated() {
  Notice::OnActivated();
  RefreshIcon();
}

void PiggyEventNotice::RefreshIcon() {
  if (!PiggyBankUtils::IsPiggyBankUnlocked())
    return Events::Raise(NoticesController::PiggyNoticeEvent());  // the list removes this notice
  int coins = PiggyBankUtils::GetPiggyBankCurrentCoins();
  bool isFull = coins >= PiggyBankUtils::GetPiggyBankRequiredCoins();
  _piggyEmptyIcon->SetActive(coins == 0);
  _piggyIcon->SetActive(coins > 0);
  _coinObject->SetActive(!isFull);
  if (isFull)
    _totalText->SetTerm("Full");
  else
    _totalText->SetText(ToText(coins));
  float x = isFull ? _bubblePosXFull : _bubblePosX;
  _bubbleRectTrans->SetAnchoredPosition({x, _bubbleRectTrans->AnchoredPosition().y});
}

void PiggyEventNotice::OnButtonPressed() {
  if (!UIManager::Instance()->IsHUDClear()) return;
  if (!PiggyBankUtils::IsPiggyBankUnlocked())
    return Events::Raise(NoticesController::PiggyNoticeEvent());
  ShowPopup<PiggyEventPopupController>();
}
