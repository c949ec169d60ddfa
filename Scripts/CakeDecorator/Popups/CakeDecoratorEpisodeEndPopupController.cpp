#include "Scripts/CakeDecorator/Popups/CakeDecoratorEpisodeEndPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Text/Terms.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/CakeDecorator/Cakes.h"
#include "Scripts/CakeDecorator/Episodes/CakeIcons.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorEventEndPopupController.h"
#include "Scripts/CakeDecorator/Popups/CakePrize.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(CakeDecoratorEpisodeEndPopupController)

namespace {

/// After the last episode, offers to trade the sugar that is left.
void OfferConversion() {
  if (!Cakes().EventCompleted() || Cakes().AltCurrencyCount() == 0) return;
  ShowPopup<CakeDecoratorEventEndPopupController>();
}

}  // namespace

void CakeDecoratorEpisodeEndPopupController::Init() {
  PopupController::Init();
  Events::AddListener(this, &CakeDecoratorEpisodeEndPopupController::OnUpdate);
  OnUpdate({});
}

/// The popup opens by itself, also on a new device. There the cakes arrive while it is open: nobody
/// should wait for them.
void CakeDecoratorEpisodeEndPopupController::OnUpdate(const CakeDecoratorEventUpdate&) {
  if (Cakes().IsAssetBundleAtHand())
    Cakes().LoadTrackerIcons(Bind([this] { RefreshIcons(); }),
                             CakeDecoratorEventManager::Data().LastFinishedEpisodeIndex);
}

void CakeDecoratorEpisodeEndPopupController::RefreshIcons() {
  const CakeDecoratorIconsConfig* icons =
      Cakes().GetTrackerIconAssets(CakeDecoratorEventManager::Data().LastFinishedEpisodeIndex);
  if (!icons) return;
  for (int cake = 0; cake < std::ssize(cakeIcons); ++cake) {
    Asset<Sprite> icon = icons->GetIcon(cake, true);
    cakeIcons[cake]->SetEnabled(static_cast<bool>(icon));
    if (icon) cakeIcons[cake]->SetSprite(icon);
  }
}

void CakeDecoratorEpisodeEndPopupController::OnContinue() {
  if (IsClosing()) return;
  ClosePopup();
  RewardMap prize = Cakes().ApplyFinalEpisodePrize();
  if (!prize.empty()) ShowCakePrize(prize, Localize("CakeDecorator_Event_Reward"), OfferConversion);
}

void CakeDecoratorEpisodeEndPopupController::OnCancel() {
  Cakes().ScheduleEpisodeEndPopup();
  ClosePopup();
}
