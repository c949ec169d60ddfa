#pragma once

/// The piggy bank, which fills with each won level.
namespace PiggyBankUtils {

inline void InitializePiggyBank() {}
inline void TryShowFtue() {}

}  // namespace PiggyBankUtils
