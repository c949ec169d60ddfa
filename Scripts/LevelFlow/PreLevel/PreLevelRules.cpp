#include "Scripts/LevelFlow/PreLevel/PreLevelRules.h"

#include <algorithm>

#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

namespace {

int NumberInEvent(MetaGameMode mode) {
  if (HasAny(mode, MetaGameMode::LEAGUE)) return ThePlayer().NextLeagueLevelDisplayId();
  Ref<ILadderEventManager> ladder = ILadderEventManager::Current();
  return ladder ? ladder->GetLevelDisplayNumber() : 0;
}

LevelHeading LeagueHeading(const LevelFacts& level) {
  LevelHeading heading =
      level.isCupcakeRun
          ? LevelHeading{"UI_Prelevel_CupcakeRun", level.numberInEvent, LevelLook::Cupcake}
          : LevelHeading{"Title_League_Level", level.numberInEvent, LevelLook::CupcakeTrim};
  heading.showsRules = level.isCupcakeRun;
  if (!level.isExtreme) return heading;
  heading.look = LevelLook::Hard;
  if (!level.isCupcakeRun) heading.titleKey = "Title_Hard_League_Level";
  return heading;
}

void AnnounceAsHard(LevelHeading& heading, const LevelFacts& level) {
  heading.titleKey = "Title_Hard_Level";
  heading.number = level.levelId;
  heading.look = LevelLook::Hard;
  heading.showsBonus = MetaGameModeUtils::DoesHardLevelHaveBonusReward(level.mode);
}

/// Weaker boosters come earlier in the game. -1 for breakers and unknown kinds.
int PlaceInRow(BoosterType type) {
  const BoosterTraits* traits = BoosterTraits::Find(type);
  return traits && !traits->IsBreaker() ? traits->firstLevel : -1;
}

}  // namespace

LevelFacts LevelFacts::Of(int levelId, MetaGameMode mode) {
  return {.levelId = levelId,
          .mode = mode,
          .isHard = LevelManager::IsHardLevel(levelId),
          .isExtreme = LevelManager::IsExtremeLevel(levelId),
          .numberInEvent = NumberInEvent(mode),
          .isCupcakeRun = IsFeatureOn(FeatureGates::FeatureType::LEAGUE_NEW_FTUE)};
}

LevelHeading HeadingBeforeLevel(const LevelFacts& level) {
  using enum MetaGameMode;
  if (HasAny(level.mode, LEAGUE)) return LeagueHeading(level);
  if (HasAny(level.mode, LADDER))
    return {"Title_Ladder_Level", level.numberInEvent, LookOfBoosterSlots(level)};
  if (HasAny(level.mode, TLL)) return {"Title_Ten_Layer_Ladder_Level", level.numberInEvent};
  LevelHeading heading{"Title_Level", level.levelId};
  if (level.isHard) AnnounceAsHard(heading, level);
  return heading;
}

LevelHeading HeadingAfterLoss(const LevelFacts& level) {
  LevelHeading heading = HeadingBeforeLevel(level);
  if (HasAny(level.mode, MetaGameMode::LEAGUE) && level.isHard && !level.isExtreme)
    AnnounceAsHard(heading, level);
  return heading;
}

LevelLook LookOfBoosterSlots(const LevelFacts& level) {
  if (HasAny(level.mode, MetaGameMode::LEAGUE))
    return level.isExtreme ? LevelLook::Hard : LevelLook::Cupcake;
  return level.isHard ? LevelLook::Hard : LevelLook::Plain;
}

std::vector<BoosterSlot> BoosterSlotsOf(std::vector<BoosterType> offered, int levelId) {
  std::vector<BoosterSlot> slots(Constants::PRELEVEL_BOOSTERS_MAX_COUNT);
  if (offered.empty()) return slots;
  std::ranges::stable_sort(offered, {}, PlaceInRow);
  offered.resize(slots.size(), BoosterType::INVALID);
  for (std::size_t i = 0; i < slots.size(); ++i) {
    int unlocksAt = Constants::PreLevelBoosterUnlockLevels[i];
    slots[i] = {offered[i], levelId < unlocksAt ? unlocksAt : 0};
  }
  return slots;
}
