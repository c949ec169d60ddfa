#include "Backend/Phone/LocalAdvertisements.h"
#include "Backend/Phone/LocalPhone.h"
#include "Backend/Phone/PhoneAdvertisement.h"
#include "Backend/Phone/PhoneSheet.h"
#include "Scripts/Store/Ads/AdAfterWinComponent.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Visit.h"

namespace {

LocalAdvertisements& Kit() { return LocalAdvertisements::Instance(); }

/// The game itself does not open it.
void OpenOfferAfterWin(Visit& visit, Arguments) {
  UIManager::Instance()->AddComponent<AdAfterWinComponent>(
      World::FindByName("MapHUD"), [](const Ref<AdAfterWinComponent>& offer) {
        auto take = [offer] { offer->InitAfterAd(3); };
        if (offer) offer->Init([offer] { offer->Object()->Destroy(); }, take);
      });
  visit.Finger().Wait(Visit::Frame);
}

void Lose(Visit& visit, Arguments) {
  visit.Say("see PhoneAdvertisement");
  World::FindAny<PhoneAdvertisement>()->Object()->Destroy();
  PhoneSheet::ReturnToGame();
  LocalPhone::Instance().Game().onNewIntent();
}

const Words advertisementWords(
    "Advertisements, of which there are none before the first of these; best said at the start",
    {
        {"ads", "they are to be had from now on, can be shown, and pay in time",
         [](Visit&, Arguments) {
           Kit().SetEmpty(false);
           Kit().SetBroken(false);
           Kit().SetRewardDelay(0);
         }},
        {"no ads", "none is to be had any more", [](Visit&, Arguments) { Kit().SetEmpty(true); }},
        {"ads fail", "those that are loaded can't be shown from now on",
         [](Visit&, Arguments) { Kit().SetBroken(true); }},
        {"ads expire", "those that are loaded are too old by now",
         [](Visit&, Arguments) { Kit().Expire(); }},
        {"ads pay late", "their rewards come just after the closing from now on",
         [](Visit&, Arguments) { Kit().SetRewardDelay(0.5); }},
        {"open ad-after-win", "the offer to multiply what a win has brought", OpenOfferAfterWin},
        {"ad watched", "the one that the game shows, to its end",
         [](Visit& v, Arguments) {
           v.Say("see PhoneAdvertisement  wait 5.1  tap Controls/Close");
           v.Say("gone PhoneAdvertisement");
         }},
        {"ad closed", "before its end",
         [](Visit& v, Arguments) { v.Say("tap Controls/Close  gone PhoneAdvertisement"); }},
        {"ad lost", "the player opens the game by its icon, and nobody tells of the closing", Lose},
    });

}  // namespace
