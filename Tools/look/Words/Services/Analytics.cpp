#include <chrono>
#include <cstdio>
#include <fstream>

#include "Backend/Phone/LocalAttribution.h"
#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Analytics/Level/LevelRecords.h"
#include "Scripts/Analytics/Level/RunningLevel.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Tools/look/Visit.h"

namespace {

bool IsRecorded(const std::string& event, const std::string& text) {
  std::ifstream log(Files::Folder() + "/Analytics.log");
  for (std::string line; std::getline(log, line);) {
    if (line.find(' ' + event + " {") != line.npos && line.find(text) != line.npos) return true;
  }
  return false;
}

/// In milliseconds, including the file.
double TimeOf(const std::function<void()>& record) {
  constexpr int Times = 200;
  auto start = std::chrono::steady_clock::now();
  for (int time = 0; time < Times; ++time) record();
  std::chrono::duration<double, std::milli> elapsed = std::chrono::steady_clock::now() - start;
  return elapsed.count() / Times;
}

void TimeRecords(Visit&, Arguments) {
  LevelEvent event{.LevelID = 1, .MovesRemaining = 20, .MetaGameMode = MetaGameMode::DEFAULT};
  RunningLevel level;
  double move = TimeOf([&] { AnalyticsManager::RecordMovesHistory(event); });
  double start = TimeOf([&] { AnalyticsManager::RecordLevelStart(event, level); });
  std::printf("Records of a move: %.3f ms, of a level's start: %.3f ms\n", move, start);
}

const Words analyticsWords(
    "Analytics",
    {
        {"recorded EVENT TEXT",
         "its log has that event, with this in it: recorded level_event Quit",
         [](Visit& v, Arguments a) {
           v.Await([&] {
             return IsRecorded(a[0].text, a[1].text)
                        ? ""
                        : Format("Analytics.log has no {0} with {1}", a[0].text, a[1].text);
           });
         }},
        {"installed by NETWORK CAMPAIGN", "has brought the player; to be said before the start",
         [](Visit&, Arguments a) {
           LocalAttribution::Instance().Attribute({.network = a[0].text, .campaign = a[1].text});
         }},
        {"time records", "tells how long this machine takes to record a move and a level's start",
         TimeRecords},
    });

}  // namespace
