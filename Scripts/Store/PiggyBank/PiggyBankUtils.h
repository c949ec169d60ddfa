#pragma once

#include <optional>
#include <string>

#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/Store/PiggyBank/PiggyBankConfig.h"

/// The piggy bank: each won level drops coins into it, and once it is full the player can buy it
/// open. Its coins are an item of the inventory, which stands there at 0 too.
namespace PiggyBankUtils {

/// Follows the remote value "piggy_bank_config" from now on.
void SubscribeToConfig();
/// Takes a configuration over and keeps it for starts without the back end. A default one does not
/// replace one that is kept. Throws for a text that is none.
void SavePiggyBankConfig(const std::string& json, bool isDefault);
void LoadPiggyBankConfig();
const std::optional<PiggyBankConfig>& GetPiggyBankConfig();

bool IsPiggyBankUnlocked();
bool IsPiggyBankInitialized();
/// Gives the player his piggy bank as soon as he has come far enough, and queues its rules.
void TryShowFtue();
/// Queues the popup of the full piggy bank, the first time that it is full.
void TryShowPiggyFullOnce();
/// Empty, and at the start of a period.
void ResetPiggyBankData();
void ResetPiggyBankCoins();

int GetPiggyBankCurrentCoins();
/// What a win drops into it.
int GetPiggyBankRewardCoins(int levelId, int movesRemaining, MetaGameMode metaGameMode);
/// What it holds; more is saved, but not paid.
int GetPiggyBankRequiredCoins();

// The periods that are only shown: one follows another.

void SavePiggyBankTimer(std::int64_t millisFromEpoch);
/// In milliseconds since 1970.
std::int64_t GetPiggyBankExpirationTime();

}  // namespace PiggyBankUtils
