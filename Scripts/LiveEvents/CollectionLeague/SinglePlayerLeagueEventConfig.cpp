#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventConfig.h"

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"

namespace SinglePlayerLeagueHelpers {
namespace {

const ContentReferences collected("collectionLeagueEventConfig",
                                  {{"QualificationRequirements", "picture"},
                                   {"CollectionPoints", "picture"}});

const ContentNeeds needs("collectionLeagueEventConfig",
                         {"PartitionSize", "Tiers", "QualificationRequirements"});
const ContentUse samePiece("collectionLeagueEventConfig", [](const Value& config) {
  const Value& points = config["CollectionPoints"];
  for (const auto& [piece, count] : config["QualificationRequirements"].Entries()) {
    if (points[piece].IsNone() || points.Entries().Size() != 1)
      ContentCheck::Running()->Complain(points,
                                        Format("points are for {0}, and nothing else", piece));
  }
});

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
