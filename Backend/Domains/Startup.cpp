#include "Backend/Domains/Startup.h"

#include <algorithm>

#include "Backend/Calendar/Calendar.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Client/TurboStartData.h"

namespace Startup {
namespace {

/// Items that need no picture: the looks of the village and the patterns of cakes. Each has a
/// bundle of its own name.
const ContentNames madeItems("item", [] {
  std::set<std::string> items;
  const Value record = Shipped::Read("Data", "TurboStart");
  for (const Value& bundle : record["bundles"].Items()) {
    if (!ContentCheck::IsMade(bundle)) continue;
    for (const auto& [item, amount] : bundle["Reward"].Entries()) {
      if (bundle["Id"].ToText().starts_with(item)) items.insert(item);
    }
  }
  return items;
});

const ContentNames bundleIds("bundle", [] {
  std::set<std::string> ids;
  const Value record = Shipped::Read("Data", "TurboStart");
  for (const Value& bundle : record["bundles"].Items()) ids.insert(bundle["Id"].ToText());
  return ids;
});

/// Of bundles with the same id the last counts, and the store sells only those with a price.
const ContentRule catalogue("Catalogue", [](ContentCheck& check) {
  const Value record = Shipped::Read("Data", "TurboStart");
  const auto start = ToRecord<TurboStartData>(record);
  std::set<std::string> ids;
  for (const Value& written : record["bundles"].Items()) {
    check.About(written, [&] {
      const auto bundle = ToRecord<StoreItem>(written);
      if (bundle.Id.empty()) check.Complain(written, "a bundle needs an Id");
      if (!ids.insert(bundle.Id).second)
        check.Complain(written, "there is another bundle " + bundle.Id);
      check.Read("prize", written["Reward"]);
      if (bundle.HasTag(ItemTag::IAPBUNDLE) && bundle.PriceUsd <= 0)
        check.Complain(written, bundle.Id + " is sold for money, and has no PriceUsd");
    });
  }
});

/// Devices update their cached record only if one of its hashes has changed.
void AddToHash(Value& record, const char* name, const std::string& content) {
  if (Value* hash = record.Entries().Find(name))
    *hash = hash->ToText() + "+" + std::to_string(std::hash<std::string>()(content));
}

/// The hash covers all bundles, because their prices come from several files.
Value ShippedRecord() {
  Value record = Shipped::Read("Data", "TurboStart");
  AddToHash(record, "economyHash", WriteJson(std::as_const(record)["bundles"]));
  return record;
}

Value MakersRecord(Database& tables) {
  Value shipped = ShippedRecord();
  Value stored = tables.First("SELECT json FROM documents WHERE name = 'start' AND seed = ?",
                              {WriteJson(shipped)});
  return stored.IsNone() ? shipped : ParseJson(stored.ToText());
}

constexpr const char* LevelTable = "Levels/LevelHashes.bytes";

std::optional<std::string> OnTheSite(std::string_view file) {
  return Files::Read(Files::Packaged(Format("build/content/Site/{0}", file)));
}

/// Adds the version tables of the hosting site, unless the makers have set others.
void AddVersionTables(Value& record) {
  constexpr struct {
    const char *member, *file;
  } Tables[] = {{"levelHashes", LevelTable},
                {"regionHashes", "Regions/RegionHashes.bytes"},
                {"gameDataVersions", "GameData/gameDataVersions.json"}};
  for (const auto& [member, file] : Tables) {
    auto table = OnTheSite(file);
    if (!table || !record[member].IsNone()) continue;
    record[member] = *table;
    AddToHash(record, "gameDataHash", *table);
  }
}

/// Fills "events" from the calendar if the makers have left it empty.
void AddEvents(const Request& request, Value& record) {
  Value* events = record.Entries().Find("events");
  if (!events || *events != ValueMap()) return;
  *events = request.cloud.Schedule().Events(request.now);
  AddToHash(record, "eventHash", WriteJson(*events));
  // A game that has these events would lose its remote patches if it got them again.
  const Value& known = request.data["eventHash"];
  if (known.IsText() && known == std::as_const(record)["eventHash"])
    record.Entries().Remove("events");
}

Value TurboStart(const Request& request) {
  Value record = MakersRecord(request.tables);
  AddVersionTables(record);
  AddEvents(request, record);
  if (const std::string& country = request.cloud.PlayerCountry(); !country.empty())
    record["playerCountry"] = country;
  for (const Domain& domain : request.cloud.Domains()) {
    if (domain.addToStartupRecord) domain.addToStartupRecord(request, record);
  }
  return record;
}

}  // namespace

Domain Describe() {
  return {
      .name = "startup",
      .tables = {R"(CREATE TABLE IF NOT EXISTS documents (
                      name TEXT PRIMARY KEY, seed TEXT, json TEXT))"},
      .functions = {{"turboStart", TurboStart}},
  };
}

Value RewardOf(Database& tables, const std::string& bundleId) {
  const Value record = MakersRecord(tables);
  for (const Value& bundle : record["bundles"].Items()) {
    if (bundle["Id"] == bundleId && bundle["Reward"].IsMap()) return bundle["Reward"];
  }
  return ValueMap();
}

void Set(Database& tables, const Value& record) {
  tables.Run("INSERT OR REPLACE INTO documents VALUES ('start', ?, ?)",
             {WriteJson(ShippedRecord()), WriteJson(record)});
}

int LastLevel() {
  int last = 0;
  for (const auto& [id, level] : ParseJson(OnTheSite(LevelTable).value_or("")).Entries()) {
    if (int number = Value(id).ToInt(); number < Constants::SPECIAL_LEVEL_ID_START)
      last = std::max(last, number);
  }
  return last;
}

std::map<std::string, int> PricesOfBundles(Database& tables) {
  std::map<std::string, int> prices;
  const Value record = MakersRecord(tables);
  for (const Value& bundle : record["bundles"].Items())
    prices[bundle["Id"].ToText()] = bundle["PriceUsd"].ToInt();
  return prices;
}

}  // namespace Startup
