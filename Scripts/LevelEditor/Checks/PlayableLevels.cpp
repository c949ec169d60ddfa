// Finds levels that would leave players without one. If a hosted level has changed, players keep
// the file that was passed before, as long as there is a copy, which Tools/content/level_tools
// keeps.

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Content/Downloads/FileVersion.h"
#include "Scripts/LevelEditor/Checks/LevelCheck.h"

namespace {

constexpr std::string_view Name = "Level";

std::string ReadFile(const std::string& place) {
  return Files::Read(Files::Packaged(place)).value_or("");
}

/// The passed version of each level that players have; empty if a packaged level was never passed.
std::map<int, std::string> PassedVersions() {
  std::map<int, std::string> versions;
  int id = 0;
  const Value table = ParseJson(ReadFile("Hosted/Files/Levels/LevelHashes.bytes"));
  for (const auto& [key, level] : table.Entries())
    if (ParseNumber(key, id)) versions[id] = level["variantHash"][""].ToText();
  for (const std::string& key : ContentFiles::Keys("Levels"))
    if (key.starts_with(Name) && ParseNumber(key.substr(Name.size()), id)) versions.try_emplace(id);
  return versions;
}

std::vector<std::string> FaultsOf(const std::string& level) try {
  return LevelCheck::FaultsOf(LevelDataParser::ParseLevelString(level));
} catch (const std::exception& error) {
  return {error.what()};
}

/// Names the faults that can be seen in the file itself. Tools/content/levels.py may have others.
void Explain(ContentCheck& check, const ContentFile& level) {
  std::vector<std::string> faults = FaultsOf(level.bytes);
  if (faults.empty()) faults = {"Tools/content/levels.py has not passed this level as it is"};
  for (const std::string& fault : faults) check.Complain({}, fault, level.place);
}

const ContentNames levelIds("level", [] {
  std::set<std::string> ids;
  for (const auto& [id, version] : PassedVersions()) ids.insert(ToText(id));
  return ids;
});
const ContentReferences lastLevel("remote/maxAvailableLevel", {{"", "level"}});

const ContentRule playableLevels("Levels", [](ContentCheck& check) {
  const std::map<int, std::string> versions = PassedVersions();
  for (const auto& [id, version] : versions) {
    const std::string key = Format("{0}{1}", Name, id);
    const std::string hosted = Format("Hosted/Files/Levels/{0}.bytes", key);
    std::optional<ContentFile> packaged = ContentFiles::Read("Levels", key);
    const ContentFile level = packaged ? *packaged : ContentFile{hosted, ReadFile(hosted)};
    if (id > 1 && id < Constants::SPECIAL_LEVEL_ID_START && !versions.contains(id - 1))
      check.Complain({}, Format("nobody gets here, for there is no level {0}", id - 1),
                     level.place);
    const bool isPassed = !version.empty() && VersionOfFile(level.bytes, version) == version;
    const std::string copy = Format("build/content/PassedLevels/{0}.bytes", version);
    if (!isPassed && (packaged || !Files::Exists(Files::Packaged(copy)))) Explain(check, level);
  }
});

}  // namespace
