#include <algorithm>

#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Tools/look/Visit.h"

namespace {

PlayerPersistenceManager& LoadedPlayer(Visit& visit) {
  visit.Await([] {
    bool isLoaded = PlayerPersistenceManager::Exists() && ThePlayer().HasPlayerData();
    return isLoaded ? "" : "The player's record is not loaded";
  });
  return ThePlayer();
}

void Own(Visit& visit, Arguments words) {
  PlayerPersistenceManager& player = LoadedPlayer(visit);
  const std::string& item = words[0].text;
  player.ModifyItemBalance(item, words[1].Whole() - player.GetItemBalance(item));
  if (player.GetItemBalance(item) != words[1].Whole()) words[0].Refuse("no item of the catalogue");
  Events::Raise(PlayerInventoryUpdatedEvent());
}

/// Adds up "8000-LIFE_REFILL+COIN_PACK_199": takes away the price of the one bundle, and adds what
/// the other brings, as the catalogue has them now.
int BalanceOf(const Argument& sum, const std::string& item) {
  int balance = 0;
  for (std::size_t at = 0, end; at < sum.text.size(); at = end) {
    end = std::min(sum.text.find_first_of("+-", at + 1), sum.text.size());
    bool isSpent = sum.text[at] == '-', isSigned = isSpent || sum.text[at] == '+';
    Argument part{sum.text.substr(at + isSigned, end - at - isSigned)};
    if (part.text.find_first_not_of("0123456789") == std::string::npos) {
      balance += isSpent ? -part.Whole() : part.Whole();
      continue;
    }
    EconomyManager& catalogue = EconomyManager::Instance();
    if (!catalogue.BundleExists(part.text)) part.Refuse("no bundle of the catalogue");
    const StoreItem& bundle = *catalogue.GetBundleInfo(part.text);
    balance += isSpent ? -bundle.GetBundleCurrencyCost(item) : bundle.GetBundleRewardAmount(item);
  }
  return balance;
}

void Owns(Visit& visit, Arguments words) {
  PlayerPersistenceManager& player = LoadedPlayer(visit);
  const std::string& item = words[0].text;
  int wanted = BalanceOf(words[1], item);
  visit.Await([&] {
    int count = player.GetItemBalance(item);
    return count == wanted ? "" : Format("The player has {0}, not {1}", count, wanted);
  });
}

void Lives(Visit& visit, Arguments words) {
  PlayerPersistenceManager& player = LoadedPlayer(visit);
  player.SetCurrentLives(words[0].Whole());
  if (player.HasMaxLives())
    player.ClearCurrentLifeRefillClock();
  else
    player.StartALifeRefillClock();
}

const Words playerWords(
    "The player's record",
    {
        {"own ITEM COUNT", "the player has so many from now on: own HARD_CURRENCY 500", Own},
        {"owns ITEM COUNT",
         "must come true: owns HARD_CURRENCY 8000-LIFE_REFILL, or +COIN_PACK_199", Owns},
        {"lives COUNT", "the player has so many from now on", Lives},
        {"endless lives SPAN", "from now on",
         [](Visit& v, Arguments a) {
           LoadedPlayer(v).ActivateUnlimitedLives(TimeSpan::Seconds(a[0].Seconds()));
         }},
        {"paid CENTS", "the most that the player has ever paid",
         [](Visit& v, Arguments a) { LoadedPlayer(v).PlayerData().maxSpend = a[0].Whole(); }},
        {"reach LEVEL", "the player has won all levels before it",
         [](Visit& v, Arguments a) {
           LoadedPlayer(v).SetHighestCompletedLevelId(a[0].Whole() - 1);
         }},
        {"reach last", "the same for the game's last level",
         [](Visit& v, Arguments) {
           int last = LevelDataManager::Instance().HighestAvailableLevelId();
           LoadedPlayer(v).SetHighestCompletedLevelId(last - 1);
         }},
    });

}  // namespace
