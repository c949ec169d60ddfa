#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Tasks/Completion.h"

/// The player's files, and those that come with the game. Paths are relative to the player's
/// folder; absolute ones, such as `Packaged` gives, are taken as they are. From any thread.
///
/// When a read or write fails, `problem` says why; without one the log does. That a file is
/// missing is no problem when it is read.
namespace Files {

/// The player's folder, without a slash at its end.
std::string Folder();
/// Another folder than the user's own, for tests and tools.
void UseFolder(std::string_view folder);
/// The place of a file that comes with the game, such as "Content/Texts/en/Store.json" or
/// "build/content/Atlases". These are only read.
std::string Packaged(std::string_view path);
/// Whether a name from outside can name a file of a folder and nothing elsewhere.
bool IsPlainName(std::string_view name);

std::optional<std::string> Read(std::string_view path, std::string* problem = nullptr);
/// Makes the folder if needed. The old file stays until the new one is complete on the disk.
bool Write(std::string_view path, std::string_view bytes, std::string* problem = nullptr);
/// The same in the background; whoever looks at the file meanwhile waits for it. `done` hears on
/// the main thread what the problem was, an empty text if there was none.
void WriteLater(std::string_view path, std::string bytes, Completion<std::string> done = {});
/// Waits until all is written that was handed over: before the program pauses or ends.
void Flush();
/// For tests of what a kill leaves behind: hears of each file when it is handed over to be written,
/// now or `later`. An empty one ends that.
using Witness = std::function<void(std::string_view path, std::string_view bytes, bool later)>;
void SetWitness(Witness witness);
/// From now on nothing is written. For a copy of the program, as `fork` makes it, that only tries
/// something: the files belong to the first one, and so does the thread that writes them.
void Freeze();

bool Exists(std::string_view path);
/// 0 for a missing file.
std::uint64_t Size(std::string_view path);
/// The names in a folder, sorted.
std::vector<std::string> List(std::string_view folder);
/// Removes a file, or a folder with all that is in it. True when nothing is left there.
bool Remove(std::string_view path);
/// Takes the place of a file that is there already.
bool Rename(std::string_view from, std::string_view to);

}  // namespace Files
