#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

/// One quest of a region: what it costs, what it gives and where it leads.
struct QuestData {
  std::vector<std::string> NextQuests;  ///< in the order in which they are discovered
  std::string LocalizedTitleKey, LocalizedDescriptionKey;
  std::string QuestContentId;           ///< of its icon and of its sequence
  int EnergyCost = 0;                   ///< in stars
  bool EndofZone = false;               ///< completes its region
  std::vector<std::string> MultiParts;  ///< all parts of a task of which this quest is one
  std::string QuestRewards;             ///< a chest's bundle
  /// The endings of the text keys, by the client version from which on they hold.
  std::map<int, std::string> LanguageKeyVersionSuffix;
  RECORD(NextQuests, LocalizedTitleKey, LocalizedDescriptionKey, QuestContentId, EnergyCost,
         EndofZone, MultiParts, QuestRewards, LanguageKeyVersionSuffix)

  std::string GetQuestTitleText() const;
  std::string GetQuestDescText() const;
  std::string GetKeySuffixForCurrentVersion() const;
};
