#include "Scripts/SeasonPass/SeasonOutfit.h"

#include <algorithm>
#include <ranges>

#include "Engine/Text/Terms.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/SeasonPrizes.h"
#include "Scripts/SeasonPass/Themes/SeasonArt.h"
#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"

using LevelData = SeasonPassEventConfig::LevelData;

namespace {

constexpr const char* InPlaceOfAnOutfit = "SEASON_OUTFIT_COINS";
constexpr const char* Unchosen = "UnchosenOutfits";  // in the ledger, by the outfit already owned

bool IsOwned(const std::string& outfit) { return ThePlayer().GetItemBalance(outfit) > 0; }

bool IsOwned(const LevelData& prize) {
  return IsOwned(SeasonPassEventManager::GetLevelBundleKey(prize));
}

}  // namespace

/// False without the map, which knows all outfits.
bool SeasonOutfit::IsNoneLeft(const LevelData& prize) {
  if (!IsOwned(prize) || !CharacterManager::Exists()) return false;
  const auto& outfits = CharacterManager::Instance()->GetVanityCharacterData();
  return std::ranges::all_of(outfits | std::views::drop(1),  // without the everyday clothes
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

void SeasonOutfit::NoteClaim(const std::string& bundleId) {
  std::string item = SeasonPassEventManager::GetLevelBundleKey({.Prize = bundleId});
  if (bundleId == InPlaceOfAnOutfit)
    UnseenPrizes::Note(SeasonPrizes::RewardOf(bundleId), "SEASON_PASS_499");
  else if (ThePlayer().GetItemBalance(item) > 1)
    PlayerRecord().Ledger.Paid[Unchosen][item] = PlayerClockManager::CurrentEpoch();
  SeasonPass()->LastPurchasedChasePrize = item;
}

void SeasonOutfit::SetChosen() { PlayerRecord().Ledger.Paid.erase(Unchosen); }

void SeasonOutfit::AskAgain() {
  const auto& ledger = PlayerRecord().Ledger.Paid;
  auto unchosen = ledger.find(Unchosen);
  if (unchosen == ledger.end() || unchosen->second.empty()) return;
  SeasonPass()->LastPurchasedChasePrize = unchosen->second.begin()->first;
  SeasonPassCommands::Queue(
      Make<CommonSequenceCommand>(Asset<Template>("BakingPass_ChasePrize"), nullptr,
                                  CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY),
      CommandQueue::ExclusivityType::None);
}
