#include "Scripts/SeasonPass/SeasonPassEventConfig.h"

#include <algorithm>

#include "Engine/Content/ContentCheck.h"
#include "Scripts/App/Root/PlayerClockManager.h"

namespace {

constexpr const char* Family = "bakingPassEventConfig";
const ContentReferences namesTheme(Family, {{"Theme", "season"}});
const ContentUse title(Family, [](const Value& season) {
  ContentCheck& check = *ContentCheck::Running();
  const Value& name = season["Theme"];
  if (check.Knows("season", name.ToText()))
    check.Expect("text",
                 Value("Battle_Pass_Season_Name_" + name.ToText()).WrittenAt(name.Origin()));
});
const ContentNeeds prizes(Family, {"Levels/Free/Prize", "Levels/Paid/Prize"});

}  // namespace

bool SeasonPassEventConfig::DoubleBadgeEvent::IsStarted() const {
  return PlayerClockManager::CurrentEpoch() >= StartTimeUtc;
}
bool SeasonPassEventConfig::DoubleBadgeEvent::IsExpired() const {
  return EndTimeUtc < PlayerClockManager::CurrentEpoch();
}

int SeasonPassEventConfig::LevelBadgeInfo::For(bool isHard, bool isFirstAttempt) const {
  if (isHard) return isFirstAttempt ? HardLevelFirstAttempt : HardLevel;
  return isFirstAttempt ? LevelFirstAttempt : Level;
}

int SeasonPassEventConfig::GetTierIndex(int level) const {
  int last = static_cast<int>(MaxLevelNumbersPerTiers.size()) - 1;
  auto above = std::ranges::upper_bound(MaxLevelNumbersPerTiers, level);
  return std::min(last, static_cast<int>(above - MaxLevelNumbersPerTiers.begin()));
}

int SeasonPassEventConfig::GetRequiredBadges(int level) const {
  return level >= 0 && level < LevelCount() ? Levels[level].RequiredBadges
                                            : MegaPrize.RequiredBadges;
}

std::string SeasonPassEventConfig::ThemeName() const {
  bool isNumber = !Theme.empty() && Theme.find_first_not_of("0123456789") == std::string::npos;
  if (!isNumber) return Theme;
  std::string_view name;
  if (auto theme = NamesOf(SeasonPassTheme()).Find(Theme))
    name = NamesOf(SeasonPassTheme()).NameOf(*theme);
  return name.empty() ? Theme : std::string(name);
}
