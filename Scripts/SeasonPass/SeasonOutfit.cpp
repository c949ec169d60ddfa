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

}  // namespace

/// Only the map knows all outfits.
bool SeasonOutfit::IsNoneLeft(const LevelData& prize) {
  if (!IsOwned(prize) || !CharacterManager::Exists()) return false;
  const auto& outfits = CharacterManager::Instance()->GetVanityCharacterData();
  return std::ranges::all_of(outfits | std::views::drop(1),  // the everyday clothes
                             [](const auto& outfit) { return IsOwned(outfit.InventoryId); });
}

std::string SeasonOutfit::BundleOf(const LevelData& prize) {
  bool isPaidInCoins =
      IsNoneLeft(prize) && EconomyManager::Instance().BundleExists(InPlaceOfAnOutfit);
  return isPaidInCoins ? InPlaceOfAnOutfit : prize.Prize;
}

std::string SeasonOutfit::PromiseOf(const LevelData& prize) {
  if (!IsOwned(prize)) return SeasonPassThemeManager::GetChasePrizeName(prize);
  return Localize(IsNoneLeft(prize) ? "CHASE_PRIZE_NO_OUTFIT_LEFT"
                                    : "CHASE_PRIZE_MYSTERIOUS_HAMSTER");
}

std::string SeasonOutfit::PictureOf(const LevelData& prize) {
  return IsOwned(prize) ? "season_unknown_outfit" : SeasonArt::OutfitOf(prize);
}
