#pragma once

#include <optional>
#include <string>

#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/Store/PiggyBank/PiggyBankConfig.h"

/// The piggy bank collects coins from won levels. Once it is full, the player can pay to break it.
/// Its coins are an item of the inventory, which is listed even at 0.
namespace PiggyBankUtils {

/// Follows the remote value "piggy_bank_config" from now on.
void SubscribeToConfig();
/// Applies a configuration and saves it for starts without the back end. A default one does not
/// replace a saved one. Throws if `json` cannot be read.
void SavePiggyBankConfig(const std::string& json, bool isDefault);
void LoadPiggyBankConfig();
const std::optional<PiggyBankConfig>& GetPiggyBankConfig();

bool IsPiggyBankUnlocked();
bool IsPiggyBankInitialized();
/// Gives the player the piggy bank once it is unlocked, and queues the popup with its rules.
void TryShowFtue();
/// Queues the popup of the full piggy bank, the first time that it is full.
void TryShowPiggyFullOnce();
/// Empties it and begins a new period.
void ResetPiggyBankData();
void ResetPiggyBankCoins();

int GetPiggyBankCurrentCoins();
/// The coins that a win adds.
int GetPiggyBankRewardCoins(int levelId, int movesRemaining, MetaGameMode metaGameMode);
/// The coins that fill the piggy bank; more are saved, but not paid.
int GetPiggyBankRequiredCoins();

// The periods of the countdown. Nothing else happens at their end.

void SavePiggyBankTimer(std::int64_t millisFromEpoch);
/// The running period's end, in milliseconds since 1970.
std::int64_t GetPiggyBankExpirationTime();

}  // namespace PiggyBankUtils
