// Finds the ways of a map for Tools/content/maps.py, which knows nothing of walking.

#include <cstdio>
#include <stdexcept>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Map/Characters/RegionNavGenerator.h"

namespace {

constexpr const char* Usage =
    R"(mapways FILE   reads a map's "outline", "regions" with their obstacles and portals, and "spots";
prints as JSON
  map       what nobody crosses
  regions   the corners around which ways lead, by region
  lost      the spots to which no way leads
)";

// RECORD names the fields that ToRecord fills from the JSON, so a new field must be added there as
// well.
struct MapPlan {
  std::vector<PolygonMap::Polygon> outline;
  std::vector<RegionNavGenerator::Region> regions;
  std::vector<RegionNavGenerator::Spot> spots;
  RECORD(outline, regions, spots)
};

}  // namespace

// The try block spans the whole body, so an exception from reading, parsing or generating ends in
// the handler below. Exit codes: 0 for success, 1 for an error, 2 for wrong usage.
int main(int count, char** words) try {
  // The program's own name counts too, so 2 means exactly one file.
  if (count != 2) {
    std::printf("%s", Usage);
    return 2;
  }
  auto file = Files::Read(words[1]);
  if (!file) throw std::runtime_error(std::string("there is no ") + words[1]);
  auto plan = ToRecord<MapPlan>(ParseJson(*file), words[1]);
  RegionNavGenerator ways;
  // Must come before the three queries below, which read their results from the same object.
  ways.GenerateMap(plan.outline, plan.regions);
  Value found = ValueMap{{"map", ToValue(ways.Map())},
                         {"regions", ToValue(ways.RegionNodes())},
                         {"lost", ToValue(ways.FindLost(plan.spots))}};
  // The result goes to stdout and errors to stderr, so a caller can parse the output as pure JSON.
  std::printf("%s\n", WriteJson(found).c_str());
  return 0;
} catch (const std::exception& error) {
  std::fprintf(stderr, "mapways: %s\n", error.what());
  return 1;
}
