#include "Scripts/Store/PiggyBankUtils.h"

#include "Scripts/Data/Record/PlayerPersistenceManager.h"

std::optional<PiggyBankConfig>& PiggyBankUtils::GetPiggyBankConfig() {
  static std::optional<PiggyBankConfig> config;
  static const Reset reset([] { config.reset(); });
  return config;
}

int PiggyBankUtils::GetPiggyBankCurrentCoins() {
  return PlayerPersistenceManager::Instance()->GetItemBalance(Constants::PiggyBankCoins);
}
