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

  /// None, and a log line with the place, for a broken text.
  Value ParseJson() const;
};

/// Reads a file when it is called, on any thread, even if its source has gone by then.
using ContentReader = std::function<ContentFile()>;

/// The files from which assets are read, by folder ("Templates", "Texts/en") and key, the file's
/// name without its ending: those that come with the game and those that bundles and tests add. Any
/// thread may ask.
namespace ContentFiles {

bool Has(std::string_view folder, std::string_view key);
std::optional<ContentFile> Read(std::string_view folder, std::string_view key);
/// For a large file, to be read beside the frame. Empty when there is none.
ContentReader Find(std::string_view folder, std::string_view key);
std::vector<std::string> Keys(std::string_view folder);
std::vector<std::string> Folders();
/// Files that share kind and name with another one, of which only one is read.
std::vector<std::string> Doubles();
std::vector<std::string> Languages();  ///< the folders below "Texts"

/// Paths as they stand below Content/, with the files' bytes. Later sources win.
void Add(std::string_view source, std::map<std::string, std::string> files);
/// The same with files that stay where they are, and are read there.
void AddReaders(std::string_view source, std::map<std::string, ContentReader> files);
void Remove(std::string_view source);
/// Leaves only what comes with the game.
void Clear();
/// Grows whenever files come or go.
unsigned Version();
/// Of one folder, for those who keep what they have read from it: most bundles bring nothing for
/// it.
unsigned Version(std::string_view folder);

/// Logs a fault of the content, but each only once. Who checks the content is told of it instead,
/// with the line of the value that is at fault.
void Report(const std::string& place, std::string_view problem, const Value& culprit = {});

}  // namespace ContentFiles
