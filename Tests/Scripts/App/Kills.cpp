#include "Tests/Scripts/App/Kills.h"

#include <algorithm>
#include <filesystem>
#include <sstream>

#include "Backend/LocalBackend.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/MainThread.h"

namespace fs = std::filesystem;

namespace {

constexpr const char *Tables = "Backend.sqlite", *Analytics = "Analytics.log";

/// What presents depend on. The rest changes with every call.
constexpr const char* Digest = R"(
  SELECT (SELECT json_group_array(id) FROM mail) || (SELECT json_group_array(json) FROM records) ||
         (SELECT json_group_array(id || is_finished) FROM purchases) ||
         (SELECT json_group_array(user || giver) FROM team_lives) ||
         (SELECT json_group_array(rowid) FROM app_requests))";

/// The lines of purchases with real money in the log of the analytics.
std::string ReadSold() {
  std::istringstream log(Files::Read(Files::Folder() + "/" + Analytics).value_or(""));
  std::string sold;
  for (std::string line; std::getline(log, line);) {
    if (line.find(" transaction {") != line.npos && line.find("iap_purchase") != line.npos)
      sold += line + "\n";
  }
  return sold;
}

Database& BackendTables() { return LocalBackend::Instance().Tables(); }

}  // namespace

Kills::Kills() {
  Files::Flush();
  fs::create_directories(_scratch.Path() + "/Player");
  for (const fs::directory_entry& entry : fs::directory_iterator(Files::Folder())) {
    if (!entry.path().filename().native().starts_with(Tables))
      fs::copy(entry, fs::path(_scratch.Path()) / "Player" / entry.path().filename(),
               fs::copy_options::recursive);
  }
  Files::SetWitness([this](std::string_view path, std::string_view bytes, bool isLater) {
    OnWrite(fs::relative(path, Files::Folder()), std::string(bytes), isLater);
  });
  WatchFrames();
}

void Kills::End() {
  *_isWatching = false;
  Files::SetWitness({});
}

/// Notes each frame, because nothing else reports what the back end has done.
void Kills::WatchFrames() {
  MainThread::Post([this, isWatching = _isWatching] {
    if (!*isWatching) return;
    Note();
    _late = _early;
    _waiting.clear();
    WatchFrames();
  });
}

void Kills::OnWrite(const std::string& path, const std::string& bytes, bool isLater) {
  if (path.starts_with("Downloads")) return;  // it can be downloaded again
  Note();
  _early[path] = bytes;
  if (isLater) {
    _waiting.emplace_back(path, bytes);
  } else {
    // This write waits for earlier ones to the same path, and writes are done in order.
    while (std::ranges::count(_waiting, path, &File::first) > 0) {
      _late[_waiting.front().first] = _waiting.front().second;
      _waiting.pop_front();
    }
    _late[path] = bytes;
  }
  Note();
}

void Kills::Note() {
  CopyTables();
  _early[Analytics] = _late[Analytics] = ReadSold();  // the log is not written through `Files`
  for (const Contents& files : {_early, _late}) {
    std::string state = _tables;
    for (const auto& [path, bytes] : files) state += path + bytes;
    if (_known.insert(state).second) _states.push_back({files, _tables});
  }
}

void Kills::CopyTables() {
  std::string digest = BackendTables().First(Digest).ToText();
  if (std::exchange(_tableDigest, digest) == digest && !_tables.empty()) return;
  _tables = _scratch.Path() + "/" + std::to_string(_known.size()) + Tables;
  BackendTables().Run("VACUUM INTO ?", {_tables});
}

void Kills::Restore(std::size_t moment, const std::string& folder) const {
  const State& state = _states.at(moment);
  fs::copy(_scratch.Path() + "/Player", folder, fs::copy_options::recursive);
  fs::copy(state.tables, fs::path(folder) / Tables);
  for (const auto& [path, bytes] : state.files) Files::Write(folder + "/" + path, bytes);
}

int Kills::CountSold() {
  const std::string sold = ReadSold();
  return static_cast<int>(std::ranges::count(sold, '\n'));
}
