#include "Tools/look/Life/Figures/Figures.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <functional>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Pieces/Boosters/Breaker.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Tools/look/Life/Figures/Moment.h"

namespace {

constexpr int LevelsBetweenCounts = 20;
constexpr std::size_t MostWorstLevels = 15;

constexpr std::string_view CupcakeRun = "a win in the Cupcake Run";
constexpr struct Goal {
  std::string_view name;
  bool (*isReached)();
} Goals[] = {
    {"the last level", [] { return ThePlayer().AllLevelsCompleted(); }},
    {"the last quest", [] { return ThePlayer().AllRegionsCompleted(); }},
    {"the last cake", [] { return CakeDecoratorEventManager::Instance().EventCompleted(); }},
};

constexpr int MillisecondsAMinute = 60'000;

/// Whether the item helps at a level's start, or with lives.
bool IsSupply(const std::string& item) {
  auto booster = ParseEnum<BoosterType>(item);
  return booster ? !Breaker::IsKind(*booster)
                 : item == Constants::FreeRefillItemID || item == Constants::UnlimitedLivesItemId;
}

}  // namespace

void Figures::BeginSitting() {
  ++_sittings;
  _days.insert(Moment::Today());
}

void Figures::Hear(const GameRecords::Record& record) {
  if (record.event == "level_event") HearLevel(record.says);
  if (record.event == "ftue_event" && record.says["ftue_event_name"] == "ftue_complete")
    _lessons.push_back(Moment::Now() + ": " + record.says["ftue_name"].ToText());
  _breakers.Hear(record);
  for (const GameRecords::ItemChange& change : record.Items()) {
    if (change.item == Constants::HardCurrencyId) _coinsByCause[change.cause] += change.amount;
    if (!IsSupply(change.item)) continue;
    auto& [got, used] = _supplies[change.item];
    int amount =
        change.item.starts_with("UNLIMITED") ? change.amount / MillisecondsAMinute : change.amount;
    (amount > 0 ? got : used) += std::abs(amount);
  }
}

void Figures::HearLevel(const Value& says) {
  const Value& type = says["level_event_type"];
  bool isRun = says["meta_game_mode"].ToText().find("LEAGUE") != std::string::npos;
  if (isRun && type == "Success") return Reach(CupcakeRun);
  if (says["meta_game_mode"] != "DEFAULT") return;
  int level = says["current_played_level"].ToInt();
  if (type == "start") {
    ++_levels[level].attempts;
    _levels[level].days.insert(Moment::Today());
  } else if (type == "OutOfMoves") {
    ++_timesWithoutMoves;
  } else if (type == "Success" && !_levels[level].coinsAfter) {
    _levels[level].coinsAfter = says["hard_currency"].ToInt();
    _breakers.NoteWin(level);
  }
}

void Figures::LookAt(bool isAtHome) {
  _homecomings.LookAt(isAtHome);
  if (!isAtHome) return;
  for (const Goal& goal : Goals) {
    if (goal.isReached()) Reach(goal.name);
  }
}

void Figures::Reach(std::string_view goal) { _reached.try_emplace(goal, Moment::Now()); }

bool Figures::IsLifeFull() const { return _reached.size() > std::size(Goals); }

std::string Figures::WorstLevels() const {
  std::vector<std::pair<int, LevelStory>> levels(_levels.begin(), _levels.end());
  std::ranges::stable_sort(levels, std::greater(),
                           [](const auto& level) { return level.second.attempts; });
  levels.resize(std::min(levels.size(), MostWorstLevels));
  std::string text;
  for (const auto& [level, story] : levels)
    text += Format("  {0}: {1} on {2} days\n", level, story.attempts, story.days.size());
  return text;
}

void Figures::Write(const std::string& path) const {
  int attempts = 0;
  for (const auto& [level, story] : _levels) attempts += story.attempts;
  std::ofstream text(path);
  text << Format("{0}, after {1} sittings on {2} days and {3} attempts at {4} levels\n",
                 Moment::Now(), _sittings, _days.size(), attempts, _levels.size());
  text << Format("{0} times without moves\n", _timesWithoutMoves);
  text << "\nReached:\n";
  for (const auto& [goal, when] : _reached) text << Format("  {0}: {1}\n", when, goal);
  text << "\nAttempts at the worst levels:\n" << WorstLevels();
  text << "\nCoins after levels:\n";
  for (const auto& [level, story] : _levels) {
    if (story.coinsAfter && level % LevelsBetweenCounts == 0)
      text << Format("  {0}: {1}\n", level, *story.coinsAfter);
  }
  text << "\nCoins got and given:\n";
  for (const auto& [cause, coins] : _coinsByCause) text << Format("  {0}: {1}\n", coins, cause);
  _breakers.WriteTo(text);
  text << "\nStart boosters, refills, and minutes of what is endless:\n";
  for (const auto& [item, count] : _supplies) {
    text << Format("  {0}: {1} got", item, count.first);
    text << (count.second > 0 ? Format(", {0} used\n", count.second) : "\n");
  }
  text << "\nPopups at each return to the map that came unasked, lessons and prizes aside:\n";
  _homecomings.WriteTo(text);
  text << "\nKilobytes by week:\n";
  _footprint.WriteTo(text);
  text << "\nLessons:\n";
  for (const std::string& lesson : _lessons) text << "  " << lesson << '\n';
}

void Figures::WriteLevels(const std::string& path) const {
  std::ofstream text(path);
  text << "level,attempts,coins\n";
  for (const auto& [level, story] : _levels) {
    if (story.coinsAfter) text << Format("{0},{1},{2}\n", level, story.attempts, *story.coinsAfter);
  }
}
