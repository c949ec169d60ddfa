#include <algorithm>

#include "Scripts/App/Modes/InMode.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {

bool IsRewardedAdMetaMode() { return IsIn(Progression); }
/// All modes in which a level costs a regular life.
bool IsFreeLifeRefillMetaMode() { return !IsIn(Ladders); }
bool IsOpenQuestPanelAfterLevelSuccessMetaMode() { return IsIn(Progression); }
bool CanTriggerOutOfLivesFtueInMetaMode() { return IsIn(Progression); }
bool CanTriggerBoardLoadFtueInMetaMode() { return IsIn(Progression); }
bool CanTriggerPreLevelFtueInMetaMode() { return IsIn(Progression); }
bool IsGoodBadPlayerMetaMode() { return IsIn(Progression); }
bool IsBoosterToolTipDisplayableMetaMode(MetaGameMode mode) { return HasAny(mode, Progression); }
bool CanPlayStarTweenInMetaMode(MetaGameMode mode) { return HasAny(mode, DEFAULT); }
bool CanTriggerLossPrevention() { return !IsIn(Ladders | LEAGUE); }
bool IsFacebookBtnEnabledMetaMode() { return !IsIn(Ladders); }
bool IsLadderEventOnScene() { return IsIn(Ladders); }
bool IsEventOnScene() {
  return IsIn(Ladders) || (IsIn(CD) && CakeDecoratorEventManager::SceneIsLoaded());
}
bool IsEventMapRefreshNeeded() { return IsEventOnScene(); }
bool IsExtremeDisplayableMetaMode(MetaGameMode mode) { return HasAny(mode, LEAGUE); }
bool DoesHardLevelHaveBonusReward(MetaGameMode mode) { return !HasAny(mode, Ladders | LEAGUE); }

namespace {

/// Like "league, te".
std::string NamesOfFlags(MetaGameMode mode) {
  std::string names;
  for (const EnumNames::Entry& flag : NamesOf(mode).All()) {
    if (!HasAny(mode, static_cast<MetaGameMode>(flag.value))) continue;
    if (!names.empty()) names += ", ";
    names += flag.name;
  }
  std::ranges::transform(names, names.begin(), [](char letter) {
    return static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  });
  return names;
}

}  // namespace

std::string GetStoreMetaContext(const std::string& context) {
  return IsIn(DEFAULT) ? context : NamesOfFlags(CurrentMode()) + "_" + context;
}

}  // namespace MetaGameModeUtils
