/*
 * Finds the content ids of a reward box's pictures by its type, in one constant table for presents
 * and one for chests. A type without a row, such as Generic, gives three empty ids. The grand
 * prize bypasses the tables, as the season's theme supplies its ids at run time.
 */
#include "Scripts/LevelFlow/Rewards/RewardBoxes.h"

#include <algorithm>
#include <span>

#include "Scripts/SeasonPass/Themes/SeasonPassThemeManager.h"

namespace {

// Pointers to literals let the tables be constexpr. The open lid defaults to an empty text and not
// to null, because ArtIn makes a std::string of it, which a null pointer does not allow.
struct BoxRow {
  RewardBoxType type;
  const char *box, *lid, *openLid = "";
};

// clang-format off
constexpr BoxRow Presents[] = {
    {RewardBoxType::BakingPassMystery, "BAKING_PASS_PRIZE_BOX_MYSTERY", "BAKING_PASS_PRIZE_LID_MYSTERY"},
    {RewardBoxType::BakingPassFree, "BAKING_PASS_PRIZE_BOX_FREE", "BAKING_PASS_PRIZE_LID_FREE"},
    {RewardBoxType::BakingPassPaid, "BAKING_PASS_PRIZE_BOX_PAID", "BAKING_PASS_PRIZE_LID_PAID"},
    {RewardBoxType::InfiniteStreakLeagueChest1, "INFINITE_STREAK_PRIZE_BOX_1", "INFINITE_STREAK_PRIZE_LID_1"},
    {RewardBoxType::InfiniteStreakLeagueChest2, "INFINITE_STREAK_PRIZE_BOX_2", "INFINITE_STREAK_PRIZE_LID_2"},
    {RewardBoxType::InfiniteStreakLeagueChest3, "INFINITE_STREAK_PRIZE_BOX_3", "INFINITE_STREAK_PRIZE_LID_3"},
    {RewardBoxType::InfiniteStreakLeagueChest4, "INFINITE_STREAK_PRIZE_BOX_4", "INFINITE_STREAK_PRIZE_LID_4"},
    {RewardBoxType::CakeDecorator, "CAKE_DECORATOR_PRIZE_BOX", "CAKE_DECORATOR_PRIZE_LID"}};

constexpr BoxRow Chests[] = {
    {RewardBoxType::FirstTryTreasuresChest1, "FTT_Chest_Btm_01", "FTT_Chest_Top_Closed_01", "FTT_Chest_Top_Open_01"},
    {RewardBoxType::FirstTryTreasuresChest2, "FTT_Chest_Btm_02", "FTT_Chest_Top_Closed_02", "FTT_Chest_Top_Open_02"},
    {RewardBoxType::FirstTryTreasuresChest3, "FTT_Chest_Btm_03", "FTT_Chest_Top_Closed_03", "FTT_Chest_Top_Open_03"}};
// clang-format on

RewardBoxArt ArtIn(std::span<const BoxRow> rows, RewardBoxType type) {
  // The order of the rows is free, but the first of two rows with the same type would win.
  auto row = std::ranges::find(rows, type, &BoxRow::type);
  return row == rows.end() ? RewardBoxArt() : RewardBoxArt{row->box, row->lid, row->openLid};
}

}  // namespace

RewardBoxArt PresentArtOf(RewardBoxType type) { return ArtIn(Presents, type); }

RewardBoxArt ChestArtOf(RewardBoxType type) {
  // Has to be tested before the search, since Chests has no row for this type.
  if (type != RewardBoxType::BakingPassGrandPrize) return ArtIn(Chests, type);
  return {SeasonPassThemeManager::GetGrandPrizeBottomKey(),
          SeasonPassThemeManager::GetGrandPrizeTopClosedKey(),
          SeasonPassThemeManager::GetGrandPrizeTopOpenKey()};
}
