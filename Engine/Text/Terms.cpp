#include "Engine/Text/Terms.h"

#include <algorithm>
#include <set>
#include <unordered_map>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Reset.h"
#include "Engine/Text/Wording.h"

namespace Terms {
namespace {

constexpr std::string_view Fallback = "en";

struct Source {
  std::string name, language;
  Texts texts;
};

struct Hash {
  using is_transparent = void;
  std::size_t operator()(std::string_view text) const {
    return std::hash<std::string_view>()(text);
  }
};
using Table = std::unordered_map<std::string, std::string, Hash, std::equal_to<>>;

struct Held {
  Table texts;
  unsigned version = 0;  // of the content files behind them
};

struct State {
  std::string language{Fallback};
  std::vector<Source> sources;
  std::unordered_map<std::string, Held> tables;  // by language, made when first asked for
  unsigned version = 0;                          // of all content files at the last look
  Signal<> changed;
  Wording wording;
};

State& Now() {
  static State state;
  return state;
}

const Reset resetTerms([] { Now() = State(); });

/// Texts may stand in groups, whose names are only for authors.
void AddTexts(const ContentFile& file, const ValueMap& texts, Table& table) {
  for (const auto& [key, text] : texts) {
    if (text.IsMap())
      AddTexts(file, text.Entries(), table);
    else if (!text.IsText())
      ContentFiles::Report(file.place, key + " is no text");
    else
      table[key] = text.ToText();
  }
}

std::string FolderOf(const std::string& language) { return "Texts/" + language; }

void AddPackaged(const std::string& language, Table& table) {
  const std::string folder = FolderOf(language);
  for (const std::string& key : ContentFiles::Keys(folder)) {
    if (auto file = ContentFiles::Read(folder, key))
      AddTexts(*file, file->ParseJson().Entries(), table);
  }
}

const ContentNames textKeys("text", [] {
  Table written;
  AddPackaged(std::string(Fallback), written);
  std::set<std::string> keys;
  for (const auto& [key, text] : written) keys.insert(key);
  return keys;
});

const Table& TableOf(const std::string& language) {
  State& now = Now();
  if (unsigned version = ContentFiles::Version(); now.version != version) {
    // Most bundles bring no texts, so most tables stay.
    std::erase_if(now.tables, [](const auto& entry) {
      return entry.second.version != ContentFiles::Version(FolderOf(entry.first));
    });
    now.version = version;
  }
  auto [entry, isNew] = now.tables.try_emplace(language);
  Table& table = entry->second.texts;
  if (!isNew) return table;
  entry->second.version = ContentFiles::Version(FolderOf(language));
  AddPackaged(language, table);
  for (const Source& source : now.sources) {
    if (source.language != language) continue;
    for (const auto& [key, text] : source.texts) table[key] = text;
  }
  return table;
}

const std::string* Find(std::string_view key) {
  for (const std::string& language : {Now().language, std::string(Fallback)}) {
    if (const std::string* text = Written(key, language)) return text;
  }
  return nullptr;
}

}  // namespace

const std::string& Language() { return Now().language; }

void SetLanguage(std::string_view code) {
  if (Now().language == code) return;
  Now().language = code;
  Now().changed();
}

std::vector<std::string> Languages() {
  std::vector<std::string> packaged = ContentFiles::Languages();
  std::set<std::string> all(packaged.begin(), packaged.end());
  for (const Source& source : Now().sources) all.insert(source.language);
  return {all.begin(), all.end()};
}

Signal<>& LanguageChanged() { return Now().changed; }

std::string Get(std::string_view key) {
  if (Now().wording.text) return Now().wording.text(key);
  if (const std::string* text = Find(key)) return *text;
  ContentFiles::Report("Texts/" + Language(), "there is no " + std::string(key));
  return std::string(key);
}

bool Has(std::string_view key) { return Find(key); }

void AddSource(std::string_view name, std::string_view language, Texts texts) {
  Now().sources.push_back({std::string(name), std::string(language), std::move(texts)});
  Now().tables.erase(std::string(language));
}

void RemoveSource(std::string_view name) {
  std::erase_if(Now().sources, [&](const Source& source) { return source.name == name; });
  Now().tables.clear();
}

void SetWording(Wording wording) { Now().wording = std::move(wording); }

std::string FaceLanguage() {
  return Now().wording.faceLanguage ? Now().wording.faceLanguage() : Language();
}

void Refresh() { Now().changed(); }

const std::string* Written(std::string_view key, const std::string& language) {
  const Table& table = TableOf(language);
  auto found = table.find(key);
  return found == table.end() ? nullptr : &found->second;
}

std::size_t CountWritten(const std::string& language) { return TableOf(language).size(); }

}  // namespace Terms
