#pragma once

#include <map>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/BoosterType.h"

/// A better offer for players who are short of coins; the remote value "outOfCoinsSpecialDeal".
struct OutOfCoinsSpecialDealConfig {
  int BonusMoves = 0;
  std::map<BoosterType, int> BonusBoosters;
  RECORD(BonusMoves, BonusBoosters)
};

/// The rules of the offer that a player gets who has run out of moves.
namespace PreFailManager {

/// How many moves it sells.
inline int Moves() { return 5; }

}  // namespace PreFailManager
