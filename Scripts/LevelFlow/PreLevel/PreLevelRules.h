#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/LevelFlow/LevelLook.h"

/// What decides how a level is announced.
struct LevelFacts {
  int levelId = 0;
  MetaGameMode mode = MetaGameMode::DEFAULT;
  bool isHard = false, isExtreme = false;
  int numberInEvent = 0;     ///< in the league or on a ladder
  bool isCupcakeRun = true;  ///< whether the league has that name

  /// The facts for this player now.
  static LevelFacts Of(int levelId, MetaGameMode mode);
};

struct LevelHeading {
  std::string titleKey;
  int number = 0;  ///< goes into the title
  LevelLook look = LevelLook::Plain;
  bool showsBonus = false;  ///< the coins that a hard level pays on top
  bool showsRules = false;  ///< the button that explains the league

  friend bool operator==(const LevelHeading&, const LevelHeading&) = default;
};

LevelHeading HeadingBeforeLevel(const LevelFacts& level);
LevelHeading HeadingAfterLoss(const LevelFacts& level);
/// The look of unselected booster slots.
LevelLook LookOfBoosterSlots(const LevelFacts& level);

struct BoosterSlot {
  BoosterType type = BoosterType::INVALID;  ///< `INVALID` if locked
  int unlocksAtLevel = 0;                   ///< 0 if not shown

  friend bool operator==(const BoosterSlot&, const BoosterSlot&) = default;
};

/// All slots, the weakest booster first.
std::vector<BoosterSlot> BoosterSlotsOf(std::vector<BoosterType> offered, int levelId);
