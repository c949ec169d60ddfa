#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Tasks/Completion.h"

/// The player's files, and those that come with the game. Paths are relative to the player's
/// folder; absolute ones, such as those of `Packaged`, are used as they are. Can be used on any
/// thread.
///
/// If a read or write fails, `problem` gets the reason; without `problem`, it is logged. Reading a
/// missing file does not count as a failure.
namespace Files {

/// The player's folder, without a slash at its end.
std::string Folder();
/// Uses another folder than the user's own, for tests and tools.
void UseFolder(std::string_view folder);
/// The place of a file that comes with the game, such as "Content/Texts/en/Store.json" or
/// "build/content/Atlases". These are only read.
std::string Packaged(std::string_view path);
/// Whether a name from outside can only name a file of a folder, and nothing elsewhere.
bool IsPlainName(std::string_view name);

std::optional<std::string> Read(std::string_view path, std::string* problem = nullptr);
/// Makes the folder if needed. The old file stays until the new one is complete on the disk. Other
/// users of the machine cannot read it if it lies in the player's folder.
bool Write(std::string_view path, std::string_view bytes, std::string* problem = nullptr);
enum class Worth {
  Unique,  ///< is complete on the disk when the write ends
  Copy     ///< of what can be fetched again; readers must expect that a power cut has broken it
};
/// Writes in the background. Other calls for the same file wait until it is written. `done` gets
/// the problem on the main thread, an empty text if there was none. A copy does not wait for the
/// disk, so that hundreds of them hold up nothing else.
void WriteLater(std::string_view path, std::string bytes, Completion<std::string> done = {},
                Worth worth = Worth::Unique);
/// Waits until all files that were handed over are written. Called before the program pauses or
/// ends.
void Flush();
/// Called for each file that is handed over to be written, now or `later`. For tests of what a
/// killed program leaves behind. An empty witness ends this.
using Witness = std::function<void(std::string_view path, std::string_view bytes, bool later)>;
void SetWitness(Witness witness);
/// Writes nothing from now on. For a copy of the program made by `fork` that only tries something:
/// the files belong to the original program, and so does the thread that writes them.
void Freeze();

bool Exists(std::string_view path);
/// 0 for a missing file.
std::uint64_t Size(std::string_view path);
/// The names in a folder, sorted.
std::vector<std::string> List(std::string_view folder);
/// Removes a file, or a folder with all that is in it. True when nothing is left there.
bool Remove(std::string_view path);
/// Lets no other user of the machine read a file in the player's folder, as if `Write` had made it.
void MakePrivate(std::string_view path);
/// Replaces a file that is there already.
bool Rename(std::string_view from, std::string_view to);

}  // namespace Files
