#include "Engine/Storage/Files.h"

#include <algorithm>
#include <cerrno>
#include <condition_variable>
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <mutex>
#include <set>
#include <system_error>
#include <thread>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "Engine/Core/Log.h"
#include "Engine/Storage/DiskFull.h"
#include "Engine/Storage/PlainPath.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Worker.h"

namespace fs = std::filesystem;

namespace Files {
namespace {

constexpr std::string_view Unfinished = "~new";

std::string UsersFolder() {
  const char* data = std::getenv("XDG_DATA_HOME");
  const char* home = std::getenv("HOME");
  fs::path base =
      data && *data == '/' ? fs::path(data) : fs::path(home ? home : "/") / ".local/share";
  return base / "brindlewick";
}

std::mutex folderMutex;

std::string& CurrentFolder() {
  static std::string& folder = *new std::string(UsersFolder());
  return folder;
}

fs::path Place(std::string_view path) { return (fs::path(Folder()) / path).lexically_normal(); }

std::string LastError() { return std::generic_category().message(errno); }

/// Puts `text`, which says what went wrong, into `problem` or the log. True if it is empty.
bool Report(const char* action, const fs::path& place, const std::string& text,
            std::string* problem = nullptr) {
  if (problem)
    *problem = text;
  else if (!text.empty())
    Log::Warning(place.string() + " could not be " + action + ": " + text);
  return text.empty();
}

class OpenFile {
 public:
  /// `mode` is that of a new file.
  OpenFile(const fs::path& place, int flags, mode_t mode = 0)
      : _file(open(place.c_str(), flags | O_CLOEXEC, mode)) {}
  ~OpenFile() {
    if (IsOpen()) close(_file);
  }
  OpenFile(const OpenFile&) = delete;

  bool IsOpen() const { return _file >= 0; }

  bool Read(std::string& bytes) {
    std::size_t end = 0;
    struct stat facts{};
    fstat(_file, &facts);
    bytes.resize(facts.st_size + 1);  // one more, to see the end
    while (true) {
      ssize_t count = read(_file, bytes.data() + end, bytes.size() - end);
      if (count < 0 && errno == EINTR) continue;
      if (count <= 0) {
        bytes.resize(end);
        return count == 0;
      }
      end += count;
      if (end == bytes.size()) bytes.resize(2 * end);
    }
  }

  bool Write(std::string_view bytes) {
    while (!bytes.empty()) {
      ssize_t count = write(_file, bytes.data(), bytes.size());
      if (count < 0 && errno != EINTR) return false;
      if (count > 0) bytes.remove_prefix(count);
    }
    return true;
  }

  /// Waits until the disk has the file.
  bool Sync() { return fsync(_file) == 0; }

 private:
  int _file;
};

constexpr mode_t Private = S_IRUSR | S_IWUSR, Usual = 0666;

mode_t ModeOf(const fs::path& place) {
  const fs::path way = place.lexically_relative(fs::path(Folder()).lexically_normal());
  return way.empty() || *way.begin() == ".." ? Usual : Private;
}

/// Writes a new file beside the old one, then replaces that. Returns what went wrong.
std::string Replace(const fs::path& place, std::string_view bytes, Worth worth) {
  const bool isUnique = worth == Worth::Unique;
  std::error_code error;
  fs::create_directories(place.parent_path(), error);
  fs::path unfinished = place;
  unfinished += Unfinished;
  OpenFile file(unfinished, O_WRONLY | O_CREAT | O_TRUNC, ModeOf(place));
  if (!file.IsOpen()) return LastError();
  if (!file.Write(bytes) || (isUnique && !file.Sync()) ||
      rename(unfinished.c_str(), place.c_str()) != 0) {
    std::string problem = LastError();
    unlink(unfinished.c_str());
    return problem;
  }
  // Otherwise the new name may be lost.
  if (isUnique) OpenFile(place.parent_path(), O_RDONLY | O_DIRECTORY).Sync();
  return {};
}

bool isFrozen = false;
Witness theWitness;

/// Runs writes to one place one after another, in the background or not.
class Writer {
 public:
  ~Writer() {
    {
      std::lock_guard lock(_mutex);
      _ending = true;
      _changed.notify_all();
    }
    if (_thread.joinable()) _thread.join();
  }

  std::string Write(const fs::path& place, std::string_view bytes) {
    if (isFrozen) return {};
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [&] { return !IsBusy(place); });
    return WriteNow(lock, place, bytes, Worth::Unique);
  }

  void WriteLater(fs::path place, std::string bytes, Completion<std::string> done, Worth worth) {
    if (isFrozen) return;
    std::lock_guard lock(_mutex);
    if (!_thread.joinable()) _thread = std::thread([this] { Work(); });
    auto turn = _orders.end();
    if (worth == Worth::Unique) {
      while (turn != _orders.begin() && LetsPass(*std::prev(turn), place)) --turn;
    }
    _orders.insert(turn, {std::move(place), std::move(bytes), std::move(done), worth});
    _changed.notify_all();
  }

  /// Waits until nothing is left to write at a place or below it.
  void WaitFor(const fs::path& place) {
    if (isFrozen) return;
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [&] { return !IsBusy(place); });
  }

  void Flush() {
    if (isFrozen) return;
    std::unique_lock lock(_mutex);
    _changed.wait(lock, [&] { return _orders.empty() && _writing.empty() && !_answering; });
  }

 private:
  struct Order {
    fs::path place;
    std::string bytes;
    Completion<std::string> done;
    Worth worth;
  };

  /// In a folder on a network, hundreds of copies would hold up the player's record for seconds.
  static bool LetsPass(const Order& waiting, const fs::path& place) {
    return waiting.worth == Worth::Copy && waiting.place != place;
  }

  bool IsBusy(const fs::path& place) const {
    auto isBelow = [&](const fs::path& other) {
      return std::ranges::mismatch(place, other).in1 == place.end();
    };
    return std::ranges::any_of(_writing, isBelow) ||
           std::ranges::any_of(_orders, isBelow, &Order::place);
  }

  std::string WriteNow(std::unique_lock<std::mutex>& lock, const fs::path& place,
                       std::string_view bytes, Worth worth) {
    _writing.insert(place);
    lock.unlock();
    std::string problem = Replace(place, bytes, worth);
    lock.lock();
    _writing.erase(place);
    _changed.notify_all();
    return problem;
  }

  void Work() {
    for (std::unique_lock lock(_mutex);;) {
      _changed.wait(lock, [&] {
        return _orders.empty() ? _ending : !_writing.contains(_orders.front().place);
      });
      if (_orders.empty()) return;
      Order order = std::move(_orders.front());
      _orders.pop_front();
      _answering = true;
      std::string problem = WriteNow(lock, order.place, order.bytes, order.worth);
      lock.unlock();
      if (order.done) {
        MainThread::Post([done = std::move(order.done), problem] { done(problem); });
      } else {
        Report("written", order.place, problem);
      }
      lock.lock();
      _answering = false;
      _changed.notify_all();
    }
  }

  std::mutex _mutex;
  std::condition_variable _changed;
  std::deque<Order> _orders;
  std::set<fs::path> _writing;
  std::thread _thread;
  bool _answering = false;  // an order is being written, or its result is not yet posted
  bool _ending = false;
};

Writer& TheWriter() {
  static Writer writer;
  return writer;
}

/// The full path of a file, once nothing is being written there.
fs::path Settled(std::string_view path) {
  fs::path place = Place(path);
  TheWriter().WaitFor(place);
  return place;
}

}  // namespace

std::string Folder() {
  std::lock_guard lock(folderMutex);
  return CurrentFolder();
}

void UseFolder(std::string_view folder) {
  std::lock_guard lock(folderMutex);
  CurrentFolder() = folder;
}

std::string Packaged(std::string_view path) {
  static const fs::path root = [] {
    fs::path program = fs::read_symlink("/proc/self/exe");
    for (fs::path folder = program.parent_path();; folder = folder.parent_path()) {
      if (fs::is_directory(folder / "Content")) return folder;
      if (folder == folder.root_path()) break;
    }
    Log::Error("There is no folder Content beside or above " + program.string());
    return program.parent_path();
  }();
  return root / path;
}

bool IsPlainName(std::string_view name) {
  constexpr std::string_view Forbidden("/\\\0", 3);
  return !name.empty() && name != "." && name != ".." &&
         name.find_first_of(Forbidden) == std::string_view::npos;
}

bool IsPlainPath(std::string_view path) {
  while (true) {
    std::size_t end = path.find('/');
    if (!IsPlainName(path.substr(0, end))) return false;
    if (end == std::string_view::npos) return true;
    path.remove_prefix(end + 1);
  }
}

bool IsDiskFull(std::string_view problem) {
  return problem == std::generic_category().message(ENOSPC) ||
         problem == std::generic_category().message(EDQUOT);
}

std::optional<std::string> Read(std::string_view path, std::string* problem) {
  fs::path place = Settled(path);
  OpenFile file(place, O_RDONLY);
  if (!file.IsOpen() && (errno == ENOENT || errno == ENOTDIR)) {
    if (problem) problem->clear();
    return std::nullopt;
  }
  std::string bytes;
  bool good = file.IsOpen() && file.Read(bytes);
  if (!Report("read", place, good ? "" : LastError(), problem)) return std::nullopt;
  return bytes;
}

bool Write(std::string_view path, std::string_view bytes, std::string* problem) {
  fs::path place = Place(path);
  if (theWitness) theWitness(place.native(), bytes, false);
  return Report("written", place, TheWriter().Write(place, bytes), problem);
}

void WriteLater(std::string_view path, std::string bytes, Completion<std::string> done,
                Worth worth) {
  const bool isAwaited = bool(done);
  if (theWitness) theWitness(Place(path).native(), bytes, true);
  TheWriter().WriteLater(Place(path), std::move(bytes), std::move(done), worth);
  // In tests, `done` comes after a fixed number of frames, however long the disk takes.
  if (isAwaited && Workers::AreInline()) Flush();
}

void Flush() { TheWriter().Flush(); }

void SetWitness(Witness witness) { theWitness = std::move(witness); }

void Freeze() { isFrozen = true; }

bool Exists(std::string_view path) {
  std::error_code error;
  return fs::exists(Settled(path), error);
}

std::uint64_t Size(std::string_view path) {
  std::error_code error;
  std::uint64_t size = fs::file_size(Settled(path), error);
  return error ? 0 : size;
}

std::vector<std::string> List(std::string_view folder) {
  std::vector<std::string> names;
  std::error_code error;
  for (fs::directory_iterator at(Settled(folder), error), end; !error && at != end;
       at.increment(error)) {
    std::string name = at->path().filename();
    if (!name.ends_with(Unfinished)) names.push_back(std::move(name));  // left by a crash
  }
  std::ranges::sort(names);
  return names;
}

bool Remove(std::string_view path) {
  if (path.empty()) return false;  // or an empty name would delete the player's whole folder
  fs::path place = Settled(path);
  std::error_code error;
  fs::remove_all(place, error);
  return Report("removed", place, error ? error.message() : "");
}

void MakePrivate(std::string_view path) {
  const fs::path place = Settled(path);
  if (ModeOf(place) == Private) chmod(place.c_str(), Private);
}

bool Rename(std::string_view from, std::string_view to) {
  fs::path source = Settled(from), target = Settled(to);
  std::error_code error;
  fs::create_directories(target.parent_path(), error);
  fs::rename(source, target, error);
  return Report("renamed", source, error ? error.message() : "");
}

}  // namespace Files
