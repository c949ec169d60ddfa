#include "Scripts/SeasonPass/Track/SeasonPassBuyButton.h"

#include "Engine/Data/Register.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"
#include "Scripts/SeasonPass/SeasonPassEvents.h"
#include "Scripts/SeasonPass/ShownSeason.h"

REGISTER(SeasonPassBuyButton)

void SeasonPassBuyButton::OnActivated() {
  Events::AddListenerWhileActive(this, &SeasonPassBuyButton::OnPurchased);
}

void SeasonPassBuyButton::Init(std::function<void()> onPurchaseClick, const ShownSeason& season) {
  _onPurchaseClick = std::move(onPurchaseClick);
  bool isOnSale = season.IsJoined() && !season.HasPass() && !season.IsFarewell() &&
                  !season.Config().IsExpired();
  _ticketPurchaseButton->SetInteractable(isOnSale);
  _button->SetActive(isOnSale);
  _check->SetActive(season.HasPass());
}

void SeasonPassBuyButton::OnPurchased(const SeasonPassPurchasedEvent&) {
  _ticketPurchaseButton->SetInteractable(false);
  _check->SetActive(true);
  _animator->SetTrigger("Activate");
}
