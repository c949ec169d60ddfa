#pragma once

#include <gmock/gmock.h>

#include "Backend/Server/Shipped.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/CakeDecorator/CakeDecoratorCommands.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Episodes/CakeDecoratorDataManager.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/Data/TestPlayer.h"

/// The decorator's rules without a map, with two small regular episodes: of two cakes with two
/// layers, and of one cake.
class CakesTest : public testing::Test {
 protected:
  CakesTest() {
    game.StartRoot();
    LoadTestPlayer({{"maxLevelId", 20}});
    TurboStartData().Take(Shipped::Read("Data", "TurboStart").Entries());
    Add(0, 0, {{"", {10, 20, 30}}});
    Add(1, 10, {{"CAKE_PRIZE_BERRY_MEADOW", {50, 80}}, {"", {100, 100}}});
    Add(2, 0, {{"CAKE_PRIZE_LIGHTHOUSE", {100}}});
  }

  struct Cake {
    std::string prize;
    std::vector<int> cost;
  };
  static void Add(int number, int unlockLevel, const std::vector<Cake>& cakes) {
    auto episode = std::make_shared<CakeDecoratorEpisodeConfig>();
    episode->DataId = number, episode->UnlockLevelId = unlockLevel;
    if (number == 1) episode->Prize = "CAKE_PRIZE_HONEY_HIVE";
    for (const Cake& cake : cakes)
      episode->Desserts.push_back({.Prize = cake.prize, .Cost = cake.cost});
    Cakes().InsertEpisodeConfig(episode);
  }

  static CakeDecoratorEventManager& Cakes() { return CakeDecoratorEventManager::Instance(); }
  static PlayerCakeDecoratorData& Data() { return Cakes().Data(); }
  static void StandAt(int episode, int cake, int layer, int sugar = 0) {
    Data().EpisodeIndex = episode, Data().DessertIndex = cake, Data().LayerIndex = layer;
    Data().Currency = sugar;
  }
  static std::vector<int> Place() {
    return {Data().EpisodeIndex, Data().DessertIndex, Data().LayerIndex};
  }
  /// What the callback gets: 1 or 0, or -1 if it is not called.
  static int Decorate(int layer, int choice, const DessertReference& cake, bool again = false) {
    auto heard = std::make_shared<int>(-1);
    Cakes().ApplyNextLayerDecoration(
        choice, layer, cake, [heard](bool success) { *heard = success; }, again);
    return *heard;
  }
  static int DecorateNext(int choice = 0) {
    return Decorate(Data().LayerIndex, choice, {Data().EpisodeIndex, Data().DessertIndex});
  }
  template <class Command>
  static bool IsQueued() {
    return static_cast<bool>(CommandQueue::Instance().GetExistingCommandOfType<Command>());
  }

  TestGame game;
};
