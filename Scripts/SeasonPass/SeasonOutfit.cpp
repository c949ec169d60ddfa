#include "Scripts/SeasonPass/SeasonOutfit.h"

#include <algorithm>
#include <ranges>

#include "Engine/Text/Terms.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"

using LevelData = SeasonPassEventConfig::LevelData;

namespace {

constexpr const char* InPlaceOfAnOutfit = "SEASON_OUTFIT_COINS";

bool IsOwned(const std::string& outfit) { return ThePlayer().GetItemBalance(outfit) > 0; }

bool IsOwned(const LevelData& prize) {
  return IsOwned(SeasonPassEventManager::GetLevelBundleKey(prize));
}

/// Without the map nobody knows them.
bool AreAllOwned() {
  if (!CharacterManager::Exists()) return false;
  const auto& outfits = CharacterManager::Instance()->GetVanityCharacterData();
  return outfits.size() > 1 &&
         std::ranges::all_of(outfits | std::views::drop(1),  // the everyday clothes
                             [](const auto& outfit) { return IsOwned(outfit.InventoryId); });
}

}  // namespace

std::string SeasonOutfit::BundleOf(const LevelData& prize) {
  bool isNoneLeft = IsOwned(prize) && AreAllOwned();
  return isNoneLeft && EconomyManager::Instance().BundleExists(InPlaceOfAnOutfit)
             ? InPlaceOfAnOutfit
             : prize.Prize;
}

std::string SeasonOutfit::PromiseOf(const LevelData& prize) {
  if (!IsOwned(prize)) return SeasonPassThemeManager::GetChasePrizeName(prize);
  return Localize(AreAllOwned() ? "CHASE_PRIZE_NO_OUTFIT_LEFT" : "CHASE_PRIZE_MYSTERIOUS_HAMSTER");
}

std::string SeasonOutfit::PictureOf(const LevelData& prize) {
  return IsOwned(prize) ? "season_unknown_outfit" : SeasonArt::OutfitOf(prize);
}
