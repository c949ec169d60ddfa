#include "Scripts/Quests/Tutorials/FTUEData.h"

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"

namespace {

using Names = std::vector<std::string>;

bool IsWithin(const Names& some, const Names& all) {
  return std::ranges::all_of(
      some, [&](const std::string& name) { return std::ranges::find(all, name) != all.end(); });
}

bool HoldSame(const Names& a, const Names& b) { return IsWithin(a, b) && IsWithin(b, a); }

}  // namespace

std::optional<FTUEData> FTUEData::ParseFTUEData(const std::string& text) {
  Value data = ParseJson(text);
  if (!data["Ftues"].IsMap()) return std::nullopt;
  return ToRecord<FTUEData>(data, "ftue");
}

const FTUETriggerData* FTUEData::Find(const std::string& name) const {
  auto found = Ftues.find(name);
  return found == Ftues.end() ? nullptr : &found->second;
}

std::string FTUEData::GetFTUEbyTrigger(const FTUETriggerData& moment) const {
  auto found = std::ranges::find_if(
      Ftues, [&](const auto& entry) { return CheckFTUETriggerEquality(entry.second, moment); });
  return found == Ftues.end() ? "" : found->first;
}

bool FTUEData::CheckFTUETriggerEquality(const FTUETriggerData& definition,
                                        const FTUETriggerData& moment) {
  const auto &levels = definition.Levels, &momentLevels = moment.Levels;
  const auto &quests = definition.QuestIds, &momentQuests = moment.QuestIds;
  if (definition.Trigger != moment.Trigger || definition.RegionId != moment.RegionId ||
      quests.has_value() != momentQuests.has_value())
    return false;
  if (levels && momentLevels)
    return IsWithin(*levels, *momentLevels) || IsWithin(*momentLevels, *levels);
  if (definition.LevelId != moment.LevelId) return false;
  return quests ? HoldSame(*quests, *momentQuests) : !levels && !momentLevels;
}

std::string FTUEData::GetFtueVariations(const std::string& part) const {
  auto found = std::ranges::find_if(
      Ftues, [&](const auto& entry) { return entry.first.find(part) != std::string::npos; });
  return found == Ftues.end() ? "" : found->first;
}

void FTUEData::Merge(const Definitions& others) {
  for (const auto& [name, definition] : others) Ftues[name] = definition;
}
