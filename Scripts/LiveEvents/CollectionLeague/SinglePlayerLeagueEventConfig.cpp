#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventConfig.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"

namespace SinglePlayerLeagueHelpers {
namespace {

const ItemMap<int>::value_type* OnlyEntry(const ItemMap<int>& map, const char* what) {
  if (map.size() > 1) {
    DebugLog::LogError(
        Format("{0} requirements should have only a single key value pair! "
               "Multiple is not currently supported. Picking the first one.",
               what));
  }
  return map.empty() ? nullptr : &*map.begin();
}

}  // namespace

std::string GetCollectionPiece(const SinglePlayerLeagueEventConfig* config) {
  auto* entry = config ? OnlyEntry(config->CollectionPoints, "Collection") : nullptr;
  return entry ? entry->first : "";
}

int GetQualificationPiecesRequired(const SinglePlayerLeagueEventConfig* config) {
  auto* entry = config ? OnlyEntry(config->QualificationRequirements, "Qualification") : nullptr;
  return entry ? entry->second : -1;
}

}  // namespace SinglePlayerLeagueHelpers
