#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Store/AdsManager.h"
#include "Tools/look/Visit.h"

namespace {

using Status = AdsManagerUpdateEvent::Status;

AdsManager& Ads(Visit& visit) {
  visit.Await([] { return GameManager::Exists() ? "" : "The game has not started"; });
  return GameManager::Instance()->AdsManager();
}

void EndAdvertisement(Visit& visit, std::initializer_list<Status> course) {
  AdsManager& ads = Ads(visit);
  visit.Await([&] { return ads.Showing() != AdPlacement::NONE ? "" : "No advertisement runs"; });
  for (Status status : course) {
    ads.Report(status);
    visit.Finger().Wait(Visit::Frame);
  }
}

const Words advertisementWords(
    "Advertisements",
    {
        {"ad loaded PLACEMENT KEY AMOUNT", "one waits to be asked for: ad loaded LIVES LIVES 1",
         [](Visit& v, Arguments a) {
           Ads(v).Supply(a[0].As<AdPlacement>(), {{a[1].text, a[2].Whole()}});
         }},
        {"ad watched", "the one that the game shows runs to its end",
         [](Visit& v, Arguments) {
           EndAdvertisement(v, {Status::OPENED, Status::REWARDED, Status::CLOSED});
         }},
        {"ad closed", "it is closed before that",
         [](Visit& v, Arguments) { EndAdvertisement(v, {Status::OPENED, Status::CLOSED}); }},
        {"ad fails", "it cannot be shown",
         [](Visit& v, Arguments) { EndAdvertisement(v, {Status::ERROR_DISPLAY}); }},
    });

}  // namespace
