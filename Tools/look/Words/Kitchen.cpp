#include <filesystem>

#include <fmt/format.h>

#include "Engine/App/Device.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/PlayerCakeDecoratorData.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Tools/look/Visit.h"

namespace {

CakeDecoratorEventManager& Cakes() { return GameManager::Instance()->CakeDecoratorEventManager(); }

void GiveSugar(Visit&, Arguments words) {
  Cakes().Data().Currency = words[0].Whole();
  Cakes().RaiseEventUpdate();
}

/// All before it gets patterns by turns.
void PutBeforeLayer(Visit&, Arguments words) {
  PlayerCakeDecoratorData& data = Cakes().Data();
  data.EpisodeIndex = words[0].Whole();
  data.DessertIndex = words[1].Whole();
  data.LayerIndex = words[2].Whole();
  data.Ftue1Completed = true;
  for (int episode = 1; episode <= data.EpisodeIndex; ++episode) {
    for (int cake = 0; cake < 5; ++cake) {
      for (int layer = 0; layer < 5; ++layer) {
        if (data.GetCakeDecoratorChoice(episode, cake, layer) < 0)
          data.SetCakeDecoratorChoice(episode, cake, layer, (episode + cake + layer) % 3);
      }
    }
  }
  Cakes().RaiseEventUpdate();
}

void AwaitKitchen(Visit& visit) {
  visit.Await([] {
    return Cakes().SceneIsLoaded() && !GameCanvas::Instance()->TransitionScreen()->IsOn()
               ? ""
               : "the kitchen has not come";
  });
}

void GoToKitchen(Visit& visit, Arguments) {
  Cakes().VisitCurrentCake({});
  AwaitKitchen(visit);
}

void GoToCollection(Visit& visit, Arguments words) {
  Cakes().VisitCollection(words[0].Whole());
  AwaitKitchen(visit);
}

void CountPictures(Visit& visit, Arguments words) {
  visit.Await([wanted = words[0].Whole()] {
    std::error_code none;
    std::filesystem::directory_iterator pictures(Device::PicturesFolder(), none), end;
    auto found = std::distance(pictures, end);
    return found == wanted ? std::string() : fmt::format("{} pictures have been saved", found);
  });
}

const Words kitchenWords(
    "The kitchen of the cake decorator",
    {
        {"sugar COUNT", "the player has so many cubes", GiveSugar},
        {"cake EPISODE CAKE LAYER", "that layer is the next to be decorated, each counted from 0",
         PutBeforeLayer},
        {"first-cake", "dresses the cake that the first scene remembers, up to the next scene",
         [](Visit& v, Arguments) {
           v.Say(
               "see Choices  wait 1  tap Patterns/First  tap Accept  wait 1.5 "
               "tap Patterns/Second  tap Accept  wait 1.5 "
               "tap Patterns/Third  tap Accept  wait 1 "
               "tap Praise/Continue "
               "tap CakeDecoratorEventPopupController/Continue  see LeftName");
         }},
        {"kitchen", "from the map to the current cake", GoToKitchen},
        {"collection CAKE",
         "from the map to a finished cake of the current episode, -1 for the "
         "last",
         GoToCollection},
        {"pictures COUNT", "the player has saved so many", CountPictures},
    });

}  // namespace
