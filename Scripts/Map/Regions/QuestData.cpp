#include "Scripts/Map/Regions/QuestData.h"

#include <iterator>

#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"

std::string QuestData::GetQuestTitleText() const {
  return Localize(LocalizedTitleKey + GetKeySuffixForCurrentVersion());
}

std::string QuestData::GetQuestDescText() const {
  return Localize(LocalizedDescriptionKey + GetKeySuffixForCurrentVersion());
}

std::string QuestData::GetKeySuffixForCurrentVersion() const {
  auto later = LanguageKeyVersionSuffix.upper_bound(GameManager::Instance()->ClientBuildNumber());
  return later == LanguageKeyVersionSuffix.begin() ? "" : std::prev(later)->second;
}
