#include "Tools/look/Life/Figures/Footprint.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <limits>
#include <numeric>

#include <unistd.h>

#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Engine/Time/Clock.h"
#include "Tools/look/Life/Figures/Moment.h"

namespace {

constexpr double MillisecondsADay = 86'400'000;

std::vector<std::uintmax_t> SizesIn(const char* folder) {
  std::vector<std::uintmax_t> sizes{0};
  std::error_code none;
  for (const auto& file : std::filesystem::directory_iterator(Files::Folder() + "/" + folder, none))
    sizes.push_back(file.file_size(none));
  return sizes;
}

/// Each account has a file of its own.
int CountAccounts() { return std::max(1, static_cast<int>(SizesIn("Player").size()) - 1); }
int LargestSave() { return static_cast<int>(std::ranges::max(SizesIn("Player")) / 1024); }

int SettingsForEach() {
  return static_cast<int>(Files::Size("Settings.json") / 1024) / CountAccounts();
}

int AllDownloads() {
  std::vector<std::uintmax_t> sizes = SizesIn("Downloads");
  return static_cast<int>(std::accumulate(sizes.begin(), sizes.end(), std::uintmax_t{0}) / 1024);
}

/// Resident, in kilobytes.
int MemoryInUse() {
  std::ifstream file("/proc/self/statm");
  long all = 0, resident = 0;
  file >> all >> resident;
  return static_cast<int>(resident * sysconf(_SC_PAGESIZE) / 1024);
}

#if __has_feature(address_sanitizer)
constexpr int MostMemory = std::numeric_limits<int>::max();  // the sanitizer needs far more
#else
constexpr int MostMemory = 600'000;
#endif

constexpr struct Part {
  const char* name;
  int most;  // kilobytes
  int (*measure)();
} PartsKept[] = {
    {"save", 32, LargestSave},
    {"settings", 64, SettingsForEach},
    {"downloads", 200'000, AllDownloads},
    {"memory", MostMemory, MemoryInUse},
};

}  // namespace

std::vector<std::string> Footprint::Measure() {
  double today = static_cast<double>(Clock::Utc()) / MillisecondsADay;
  if (today < _nextDay) return {};
  _nextDay = today + 7;
  Week& week = _weeks.emplace_back(Moment::Now());
  std::vector<std::string> problems;
  for (int i = 0; i < Parts; ++i) {
    week.kilobytes[i] = PartsKept[i].measure();
    if (week.kilobytes[i] > PartsKept[i].most)
      problems.push_back(Format("Too much {0}: {1} kB", PartsKept[i].name, week.kilobytes[i]));
  }
  return problems;
}

void Footprint::WriteTo(std::ostream& text) const {
  for (const Week& week : _weeks) {
    text << "  " << week.when << ':';
    for (int i = 0; i < Parts; ++i)
      text << Format(" {0} {1}", PartsKept[i].name, week.kilobytes[i]);
    text << '\n';
  }
}
