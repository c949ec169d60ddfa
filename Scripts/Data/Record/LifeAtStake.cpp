#include "Scripts/Data/Record/LifeAtStake.h"

#include "Engine/Core/Reset.h"
#include "Scripts/Data/Record/ThePlayer.h"

namespace {

bool isLifeSpent = false;
const Reset forgetLife([] { isLifeSpent = false; });

}  // namespace

void LifeAtStake::Note(bool isSpent) { isLifeSpent = isSpent; }

/// A win adds no life when all are full.
bool LifeAtStake::Exists() {
  return isLifeSpent && !ThePlayer().HasInfiniteLives() && !ThePlayer().HasMaxLives();
}
