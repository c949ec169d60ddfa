// Every template of the game, resolved but not made: a fault in one that is seldom shown is found
// before a player gets there.

#include <set>

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Content/TemplateCheck.h"
#include "Engine/Core/Log.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Tests/Engine/TestEngine.h"

namespace {

void NoteExtended(const std::string& file, std::set<std::string>& extended) {
  constexpr std::string_view Word = "\"extends\": \"";
  for (std::size_t at = 0; (at = file.find(Word, at)) != std::string::npos;) {
    at += Word.size();
    extended.insert(file.substr(at, file.find('"', at) - at));
  }
}

/// Those of Content/Templates that nothing extends. The others may name what only these have.
std::set<std::string> CompleteTemplates() {
  std::set<std::string> keys, extended;
  for (const char* folder : {"Templates", "Scenes"}) {
    for (const std::string& key : ContentFiles::Keys(folder)) {
      ContentFile file = ContentFiles::Read(folder, key).value();
      if (file.place.starts_with("Content/Templates/")) keys.insert(key);
      NoteExtended(file.bytes, extended);
    }
  }
  std::erase_if(keys, [&](const std::string& key) { return extended.contains(key); });
  return keys;
}

/// The texts that are shown by their keys, on this object and below it.
void CheckTexts(const TemplateNode& node, const std::string& place) {
  for (const auto& [name, fields] : node.components) {
    const Class* type = Class::Find(name);
    std::string key = type && type->Is(Class::Of<Text>()) ? fields["_term"].ToText() : "";
    if (!key.empty() && !Terms::Has(key)) ContentFiles::Report(place, "there is no text " + key);
  }
  for (const TemplateNode& child : node.children) CheckTexts(child, place + "/" + child.name);
}

TEST(Templates, NameOnlyWhatIsThere) {
  TestEngine engine;
  std::vector<std::string> faults;
  Log::Listen([&](const Log::Entry& entry) {
    bool isSound = entry.text.find("there is no sound/") != std::string::npos;
    if (!isSound) faults.push_back(entry.text);  // tests run before the sounds are built
  });
  for (const std::string& key : CompleteTemplates()) {
    Templates::Check(key);
    if (auto read = Assets::Get<Template>(key)) CheckTexts(read->Root(), read->Root().file);
  }
  EXPECT_THAT(faults, testing::IsEmpty());
}

}  // namespace
