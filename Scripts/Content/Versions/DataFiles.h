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

/// None when the file could not be had.
using Text = std::optional<std::string>;
using Versions = std::map<int, std::string>;

constexpr const char* FileExtension = ".bytes";
constexpr const char* VersionFileSuffix = "Hashes";

/// None for a text that is no object of versions by their names, or by their ids.
std::optional<std::map<std::string, std::string>> ParseNamedVersions(const std::string& json);
std::optional<Versions> ParseVersions(const std::string& json);

/// `VersionOfFile` for an id with this variant ("_B", or empty). A variant that the table does not
/// list has the version of the plain file.
std::string VersionOf(const std::string& text, const std::string& wanted,
                      const std::string& variant = "");

/// The place of a file in a folder of the player's. Names come from outside: for one that would
/// lead elsewhere it is empty, after a log line, and nothing is read from or written to it.
std::string PlaceIn(const std::string& folder, const std::string& name);
Text ReadCached(const std::string& place);
bool WriteCached(const std::string& place, const std::string& text);

bool IsPackaged(const std::string& name);
/// Answers in a later frame.
void ReadPackaged(const std::string& name, Completion<Text> onRead);

/// Whether a text is what its file should be; if not, it says so in the log. None lets all pass.
using Check = std::function<bool(const std::string&)>;

enum class Turn { Last, Next };
bool IsDownloading(const std::string& name);
/// A file that fails its check, as one does while it is being uploaded, arrives as an empty text,
/// so that it is never stored in place of a copy that can be read.
/// This is for a file that nobody waits for: offline, it stays in the queue.
void DownloadInBackground(const std::string& name, Check isReadable,
                          std::function<void(Text)> onEnd);
/// The same for a file that keeps the player waiting: it counts as failed as soon as the game is
/// offline. If it still arrives then, it goes to `onLateArrival`.
void Download(const std::string& name, Turn turn, Check isReadable, Completion<Text> onEnd,
              std::function<void(const std::string&)> onLateArrival = {});

}  // namespace DataFiles
