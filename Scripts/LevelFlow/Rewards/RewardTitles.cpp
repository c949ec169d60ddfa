/*
 * Builds the reward popup's title from localized words. Each call fills a table with a row per
 * occasion, because the words depend on the count, the chapter and the caller's texts, then joins
 * the chosen row's parts and, where the row allows it, the caller's second line.
 */
#include "Scripts/LevelFlow/Rewards/RewardTitles.h"

#include <algorithm>

#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"

namespace {

struct TitleRow {
  RewardType type;
  std::string first, second;
  bool takesSecondLine;
};

// Turns "REWARD" into "Reward". The rest starts where Truncate's result ends, not at a fixed byte;
// an empty word stays empty.
std::string LowerAfterFirstLetter(const std::string& word) {
  std::string first = StringExtensions::Truncate(word, 1);
  return first + StringExtensions::ToLower(word.substr(first.size()));
}

void AppendWord(std::string& title, const std::string& word) {
  if (!title.empty() && !word.empty()) title += ' ';
  title += word;
}

}  // namespace

std::string RewardTitles::Of(const RewardOccasion& occasion, int itemCount,
                             const std::string& current) const {
  using enum RewardType;
  if (occasion.type == Custom && !occasion.custom) {
    DebugLog::LogWarning("Custom title text is null");
    return current;
  }
  bool hasSecondLine = !occasion.customSecondLine.empty();
  std::string reward = LowerAfterFirstLetter(Localize(_msgReward));
  // The whole table is evaluated, including rows that are not chosen, so no expression may assume
  // its own occasion: hence `value_or` for a custom text that may be missing.
  const TitleRow rows[] = {
      {None, Localize(itemCount == 1 ? _msgReward : _msgRewards), "", true},
      {Quest, Localize(_msgQuest), reward, false},
      {Booster, Localize(_msgBooster), Localize(_msgUpdate), true},
      {Event, Localize(_msgEvent), reward, false},
      {Chapter, Localize(_msgChapter, occasion.chapterNumber), Localize(_msgComplete), true},
      {ProgressEvent, occasion.custom.value_or(Localize(_msgEvent)), reward, false},
      {Daily, Localize(_msgDaily), reward, false},
      {DailyCupcake, current, "", true},
      {VIP, current, "", true},
      {Custom, occasion.custom.value_or(""), hasSecondLine ? "" : reward, true},
      {CustomNoSecondLine, occasion.custom.value_or(""), "", true},
      {NoText, "", "", true},
      {LockedOffer, Localize(_msgLockedOffer), "", true},
      {PurchaseComplete, Localize(_msgPurchase), "", true}};
  auto row = std::ranges::find(rows, occasion.type, &TitleRow::type);
  if (row == std::end(rows)) return current;
  std::string title = row->first;
  AppendWord(title, row->second);
  // For Custom, this text takes the place of the reward word. Quest and the other rows with false
  // ignore it.
  if (row->takesSecondLine && hasSecondLine) AppendWord(title, Localize(occasion.customSecondLine));
  return title;
}
