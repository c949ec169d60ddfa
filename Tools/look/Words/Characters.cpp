#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Decorations/CharacterSelectPopupController.h"
#include "Scripts/Map/Decorations/ChasePrizeSelectPopupController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Visit.h"

namespace {

Ref<CharacterMover> Find(Visit& visit, const std::string& name) {
  Ref<CharacterMover> found;
  visit.Await([&] {
    for (const Ref<CharacterMover>& one : World::FindAll<CharacterMover>()) {
      if (one->Object()->Name() == name) found = one;
    }
    return found ? "" : name + " is not on the map";
  });
  return found;
}

void OpenOutfits(Visit& visit, const std::string& name, bool isReward) {
  Ref<CharacterMover> wearer = Find(visit, name);
  UIManager::Instance()->OpenPopup<CharacterSelectPopupController>(
      [=](Ref<CharacterSelectPopupController> popup) {
        if (popup) popup->Init(wearer, isReward, -1);
      });
}

void OpenPrizes() {
  UIManager::Instance()->OpenPopup<ChasePrizeSelectPopupController>(
      [](Ref<ChasePrizeSelectPopupController> popup) {
        if (popup) popup->Init(-1);
      });
}

const Words characterWords("The map's characters",
                           {
                               {"meet CHARACTER", "the map shows him: meet Bear",
                                [](Visit& v, Arguments a) {
                                  Vector3 place = Find(v, a[0].text)->Object()->Position();
                                  MapGeometryManager::Instance()->CameraTarget()->SetPosition(
                                      place.Flat());
                                }},
                               {"open outfits CHARACTER", "as a hold on him does",
                                [](Visit& v, Arguments a) { OpenOutfits(v, a[0].text, false); }},
                               {"open new-outfits CHARACTER", "as the reward of a quest",
                                [](Visit& v, Arguments a) { OpenOutfits(v, a[0].text, true); }},
                               {"open prize-outfits", "one of those that the player does not have",
                                [](Visit&, Arguments) { OpenPrizes(); }},
                           });

}  // namespace
