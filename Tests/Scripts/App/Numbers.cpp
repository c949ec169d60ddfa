#include "Tests/Scripts/App/Numbers.h"

#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace {

/// Replaces members of maps one by one, bundles by their ids, and all else whole.
void LayOver(Value& old, const Value& addition) {
  if (old.IsMap() && addition.IsMap()) {
    for (const auto& [name, value] : addition.Entries()) LayOver(old[name], value);
  } else if (old.IsList() && !addition[0]["Id"].IsNone()) {
    for (Value& item : old.Items()) {
      for (const Value& own : addition.Items()) {
        if (own["Id"] == std::as_const(item)["Id"]) item = own;
      }
    }
  } else {
    old = addition;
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
