#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Tasks/Completion.h"

/// What all versioned files have in common: their names and tables, and the ways to a packaged, a
/// hosted and a cached copy.
namespace DataFiles {

/// None if the file could not be loaded.
using Text = std::optional<std::string>;
using Versions = std::map<int, std::string>;

constexpr const char* FileExtension = ".bytes";
constexpr const char* VersionFileSuffix = "Hashes";

/// None if the text is no object with versions by name, or by id.
std::optional<std::map<std::string, std::string>> ParseNamedVersions(const std::string& json);
std::optional<Versions> ParseVersions(const std::string& json);

/// `VersionOfFile` for an id with this variant ("_B", or empty). A variant that the table does not
/// list has the version of the plain file.
std::string VersionOf(const std::string& text, const std::string& wanted,
                      const std::string& variant = "");

/// The place of a file in a folder of the player's. Names come from outside: one that would lead
/// elsewhere is logged and gives an empty place, which is never read or written.
std::string PlaceIn(const std::string& folder, const std::string& name);
Text ReadCached(const std::string& place);
bool WriteCached(const std::string& place, const std::string& text);

bool IsPackaged(const std::string& name);
/// Calls back in a later frame.
void ReadPackaged(const std::string& name, Completion<Text> onRead);

/// Whether a text is a valid file; logs it if not. An empty check accepts all.
using Check = std::function<bool(const std::string&)>;

enum class Turn { Last, Next };
bool IsDownloading(const std::string& name);
/// Downloads a file that nobody waits for; while offline, it stays in the queue. A file that fails
/// its check, as one does during its upload, arrives as an empty text, so that it never replaces a
/// copy that can be read.
void DownloadInBackground(const std::string& name, Check isReadable,
                          std::function<void(Text)> onEnd);
/// Downloads a file for which the player waits, with the same check: it fails as soon as the game
/// is offline. If the file still arrives, it goes to `onLateArrival`.
void Download(const std::string& name, Turn turn, Check isReadable, Completion<Text> onEnd,
              std::function<void(const std::string&)> onLateArrival = {});

}  // namespace DataFiles
