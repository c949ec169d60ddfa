#include <stdexcept>

#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Decorations/Selection/CharacterSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ChasePrizeSelectPopupController.h"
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

void Use(Visit& visit, const std::string& prop, const std::string& user) {
  Ref<CharacterMover> mover = Find(visit, user);
  for (const Ref<InteractiveProp>& one : World::FindAll<InteractiveProp>()) {
    if (one->Object()->Name() != prop) continue;
    MapGeometryManager::Instance()->CameraTarget()->SetPosition(one->Object()->Position().Flat());
    mover->SetPosition(one->StandPoint().Flat(), 180);
    return one->PropSelected(user, false, {});
  }
  throw std::runtime_error(prop + " is not on the map");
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
                               {"use PROP CHARACTER", "he is there at once: use prop_bench Diz",
                                [](Visit& v, Arguments a) { Use(v, a[0].text, a[1].text); }},
                               {"open outfits CHARACTER", "as a hold on him does",
                                [](Visit& v, Arguments a) { OpenOutfits(v, a[0].text, false); }},
                               {"open new-outfits CHARACTER", "as the reward of a quest",
                                [](Visit& v, Arguments a) { OpenOutfits(v, a[0].text, true); }},
                               {"open prize-outfits", "one of those that the player does not have",
                                [](Visit&, Arguments) { OpenPrizes(); }},
                           });

}  // namespace
