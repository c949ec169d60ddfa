#include "Tools/look/TestNumbers.h"

#include <algorithm>

#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace {

/// Replaces bundles by their ids, and brings back those that the makers have removed.
void LayBundlesOver(Value& catalogue, const Value& bundles) {
  Value::List& all = catalogue.Items();
  for (const Value& bundle : bundles.Items()) {
    auto isSame = [&](const Value& item) { return item["Id"] == bundle["Id"]; };
    auto old = std::ranges::find_if(all, isSame);
    if (old == all.end()) old = all.insert(old, Value());
    *old = bundle;
  }
}

/// Replaces members of the file, or of its maps, as a whole: a prize is never a mixture.
void LayOver(Value& file, const Value& numbers) {
  for (const auto& [name, value] : numbers.Entries()) {
    Value& old = file[name];
    if (name == "bundles")
      LayBundlesOver(old, value);
    else if (value.IsMap() && old.IsMap())
      for (const auto& [member, own] : value.Entries()) old[member] = own;
    else
      old = value;
  }
}

std::map<std::string, std::string> MakeFiles() {
  std::map<std::string, std::string> files;
  const auto text = Files::Read(Files::Packaged("Tests/Scripts/App/Numbers.json"));
  for (const auto& [key, numbers] : ParseJson(text.value()).Entries()) {
    Value file = Shipped::Read("Data", key);
    LayOver(file, numbers);
    files[Format("Data/{0}.json", key)] = WriteJson(file);
  }
  return files;
}

}  // namespace

void CountWithNumbersOfTests() {
  static const auto files = MakeFiles();
  ContentFiles::Add("numbers of the tests", files);
}
