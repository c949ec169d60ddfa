#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Tools/look/Visit.h"

namespace {

void Fill(Visit& visit, Arguments words) {
  visit.Await([] { return PlayerPersistenceManager::Exists() ? "" : "There is no record"; });
  PlayerData& record = PlayerRecord();
  record.inventory[Constants::PiggyBankCoins] = words[0].Whole();
  Events::Raise(PlayerInventoryUpdatedEvent());
}

const Words piggyBankWords("The piggy bank", {
                                                 {"piggy COINS", "so many are in it", Fill},
                                             });

}  // namespace
