#include "Engine/Storage/LogFile.h"

#include <cstdio>

#include "Engine/Storage/Files.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"

LogFile::LogFile(std::uint64_t mostBytes)
    : _path(Files::Folder() + "/Game.log"),
      _mostBytes(mostBytes),
      _bytes(Files::Size(_path)),
      _file(_path, std::ios::app) {
  Log::SetKeeper(this);
}

LogFile::~LogFile() { Log::SetKeeper(nullptr); }

bool LogFile::Keep(std::string_view line) {
  std::string dated = Dates::SecondOf(Clock::Utc()).append(" ").append(line);
  if (dated.size() > _mostBytes) dated.replace(_mostBytes - 1, dated.npos, "\n");
  if (_bytes + dated.size() > _mostBytes) BeginAnew();
  _file.clear();  // a disk that was full may have room again
  if (!(_file << dated << std::flush)) return false;
  _bytes += dated.size();
  return true;
}

void LogFile::BeginAnew() {
  _file.close();
  std::rename(_path.c_str(), (_path + ".old").c_str());  // `Files` would log a failure
  _file.open(_path, std::ios::trunc);
  _bytes = 0;
}
