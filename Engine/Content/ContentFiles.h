#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Value.h"

/// A file of the game's content, with its place for messages.
struct ContentFile {
  std::string place;
  std::string bytes;

  /// None if the text is broken, which is logged with the place.
  Value ParseJson() const;
};

/// Reads a file when called. Works on any thread, even after the file's source was removed.
using ContentReader = std::function<ContentFile()>;

/// The files from which assets are read, by folder ("Templates", "Texts/en") and key, which is the
/// file's name without its ending. Some come with the game, others are added by bundles and tests.
/// Any thread may use these functions.
namespace ContentFiles {

bool Has(std::string_view folder, std::string_view key);
std::optional<ContentFile> Read(std::string_view folder, std::string_view key);
/// For large files, to be read in the background. Empty if there is none.
ContentReader Find(std::string_view folder, std::string_view key);
std::vector<std::string> Keys(std::string_view folder);
std::vector<std::string> Folders();
/// Files that share kind and name with another one, of which only one is read.
std::vector<std::string> Doubles();
std::vector<std::string> Languages();  ///< the folders below "Texts"

/// Adds files: their paths below Content/, with their bytes. Later sources win.
void Add(std::string_view source, std::map<std::string, std::string> files);
/// Adds files that stay where they are, and are read when needed.
void AddReaders(std::string_view source, std::map<std::string, ContentReader> files);
void Remove(std::string_view source);
/// Leaves only what comes with the game.
void Clear();
/// Grows whenever files are added or removed.
unsigned Version();
/// The version of one folder, for code that keeps what it has read from there. Most bundles do not
/// change it.
unsigned Version(std::string_view folder);

/// Logs each mistake in the content only once. While the content is checked, complains of `culprit`
/// instead.
void Report(const std::string& place, std::string_view problem, const Value& culprit = {});

}  // namespace ContentFiles
