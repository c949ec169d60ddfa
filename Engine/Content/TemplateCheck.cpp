/*
 * Picks the templates and scenes that need a check of their own: it collects the keys of both
 * folders, searches the raw text of the files for the names after `extends`, and passes the keys
 * that are left to Templates::Check.
 */
#include "Engine/Content/TemplateCheck.h"

#include <set>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"

namespace {

void NoteExtended(std::string_view file, std::set<std::string, std::less<>>& extended) {
  constexpr std::string_view Word = "\"extends\": \"";
  for (std::size_t at = 0; (at = file.find(Word, at)) != file.npos;) {
    at += Word.size();
    extended.emplace(file.substr(at, file.find('"', at) - at));
  }
}

const ContentNames templateKeys("template", [] {
  const std::vector<std::string> keys = ContentFiles::Keys("Templates");
  return std::set<std::string>(keys.begin(), keys.end());
});

/// Checks only templates that no other one extends: a base may name what only its extensions have.
const ContentRule allTemplates("Templates", [](ContentCheck& check) {
  std::set<std::string, std::less<>> written, extended;
  for (const char* folder : {"Templates", "Scenes"}) {
    for (const std::string& key : ContentFiles::Keys(folder)) {
      auto file = ContentFiles::Read(folder, key);
      if (!file) continue;
      // A file under `build/` is not checked itself, but its text is still searched, because what
      // it extends counts as a base.
      if (!file->place.starts_with("build/")) written.insert(key);
      NoteExtended(file->bytes, extended);
    }
  }
  for (const std::string& key : written) {
    if (!extended.contains(key)) check.Apart([&] { Templates::Check(key); });
  }
});

}  // namespace
