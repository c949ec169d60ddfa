#pragma once

#include "Scripts/App/Root/MetaGameMode.h"

/// The piggy bank, which fills with each won level.
namespace PiggyBankUtils {

inline void InitializePiggyBank() {}
inline void TryShowFtue() {}
inline bool IsPiggyBankUnlocked() { return false; }
inline int GetPiggyBankRequiredCoins() { return 0; }
inline int GetPiggyBankRewardCoins(int levelId, int movesRemaining, MetaGameMode mode) { return 0; }
inline void TryShowPiggyFullOnce() {}

}  // namespace PiggyBankUtils
