#include <filesystem>
#include <fstream>

#include <fmt/format.h>
#include <unistd.h>

#include "Engine/App/Device.h"
#include "Engine/Time/Clock.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Visit.h"

namespace {

CakeDecoratorEventManager& Cakes() { return CakeDecoratorEventManager::Instance(); }

void GiveSugar(Visit&, Arguments words) {
  Cakes().Data().Currency = words[0].Whole();
  Cakes().RaiseEventUpdate();
}

/// All layers before it get patterns in turn.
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
  double start = Clock::Now();
  Cakes().VisitCurrentCake({});
  AwaitKitchen(visit);
  fmt::print(stderr, "The cake is there after {:.1f} s of play\n", Clock::Now() - start);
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

/// Resident, in megabytes.
double MemoryInUse() {
  std::ifstream file("/proc/self/statm");
  double all = 0, resident = 0;
  file >> all >> resident;
  return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}

/// Goes from the map to all finished cakes, and back.
void LeafThroughCakes(Visit& visit) {
  Cakes().VisitCollection(0);
  AwaitKitchen(visit);
  auto display = UIManager::Instance()->GetEventHudInstanceComponent<CakeDecoratorEventHud>();
  for (int cake = 0; cake < Cakes().CountCompletedCakes(); ++cake) {
    visit.Await([&] {
      return display->OnNavMenuClick({1 + cake / 5, cake % 5}) ? "" : "another cake does not come";
    });
    visit.Finger().Wait(0.5);
  }
  visit.Say("tap ExitButton  see MapHUD  wait 2");
}

void VisitCakes(Visit& visit, Arguments words) {
  std::size_t things = 0;
  for (int turn = 0; turn < words[0].Whole(); ++turn) {
    LeafThroughCakes(visit);
    std::size_t now = World::FindAll<Component>(true).size();
    fmt::print(stderr, "Visit {}: {} components, {:.0f} MB\n", turn + 1, now, MemoryInUse());
    if (turn == 1) things = now;
    if (turn > 1 && now > things + things / 100)
      throw std::runtime_error(fmt::format("{} components have become {}", things, now));
  }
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
               "see LeftName");
         }},
        {"kitchen", "from the map to the current cake", GoToKitchen},
        {"collection CAKE",
         "from the map to a finished cake of the current episode, -1 for the "
         "last",
         GoToCollection},
        {"visits COUNT", "leafs so often through all finished cakes, of which nothing stays",
         VisitCakes},
        {"pictures COUNT", "the player has saved so many", CountPictures},
    });

}  // namespace
