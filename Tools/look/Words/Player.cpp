#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Tools/look/Visit.h"

namespace {

PlayerPersistenceManager& HisRecord(Visit& visit) {
  visit.Await([] {
    bool isLoaded =
        PlayerPersistenceManager::Exists() && PlayerPersistenceManager::Instance()->HasPlayerData();
    return isLoaded ? "" : "The player's record is not loaded";
  });
  return *PlayerPersistenceManager::Instance();
}

void Own(Visit& visit, Arguments words) {
  PlayerPersistenceManager& record = HisRecord(visit);
  const std::string& item = words[0].text;
  record.ModifyItemBalance(item, words[1].Whole() - record.GetItemBalance(item));
  if (record.GetItemBalance(item) != words[1].Whole()) words[0].Refuse("no item of the catalogue");
  Events::Raise(PlayerInventoryUpdatedEvent());
}

void Owns(Visit& visit, Arguments words) {
  PlayerPersistenceManager& record = HisRecord(visit);
  visit.Await([&] {
    int count = record.GetItemBalance(words[0].text);
    return count == words[1].Whole() ? "" : Format("The player has {0}", count);
  });
}

void Lives(Visit& visit, Arguments words) {
  PlayerPersistenceManager& record = HisRecord(visit);
  record.SetCurrentLives(words[0].Whole());
  if (record.HasMaxLives())
    record.ClearCurrentLifeRefillClock();
  else
    record.StartALifeRefillClock();
}

const Words playerWords(
    "The player's record",
    {
        {"own ITEM COUNT", "he has so many from now on: own HARD_CURRENCY 500", Own},
        {"owns ITEM COUNT", "must come true", Owns},
        {"lives COUNT", "he has so many from now on", Lives},
        {"endless lives SPAN", "from now on",
         [](Visit& v, Arguments a) {
           HisRecord(v).ActivateUnlimitedLives(TimeSpan::Seconds(a[0].Seconds()));
         }},
        {"paid CENTS", "the most that he has ever paid",
         [](Visit& v, Arguments a) { HisRecord(v).PlayerData().maxSpend = a[0].Whole(); }},
        {"reach LEVEL", "he has won all levels before it",
         [](Visit& v, Arguments a) { HisRecord(v).SetHighestCompletedLevelId(a[0].Whole() - 1); }},
        {"reach last", "the same for the game's last level",
         [](Visit& v, Arguments) {
           int last = GameManager::Instance()->LevelDataManager().HighestAvailableLevelId();
           HisRecord(v).SetHighestCompletedLevelId(last - 1);
         }},
    });

}  // namespace
