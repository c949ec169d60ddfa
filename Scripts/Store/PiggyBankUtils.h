#pragma once

#include <optional>

#include "Scripts/App/Root/MetaGameMode.h"
#include "Scripts/Store/PiggyBankConfig.h"

/// The piggy bank, which fills with each won level.
namespace PiggyBankUtils {

inline void InitializePiggyBank() {}
inline void TryShowFtue() {}
/// None until tests or tools set one.
std::optional<PiggyBankConfig>& GetPiggyBankConfig();
inline bool IsPiggyBankUnlocked() { return GetPiggyBankConfig().has_value(); }
int GetPiggyBankCurrentCoins();
inline int GetPiggyBankRequiredCoins() { return 0; }
inline int GetPiggyBankRewardCoins(int levelId, int movesRemaining, MetaGameMode mode) { return 0; }
inline void TryShowPiggyFullOnce() {}

}  // namespace PiggyBankUtils
