/*
 * Moves the game through time in three ways: the clock is turned while it runs, the engine is
 * given one long frame, or the visit is started again with the clock shifted by some seconds.
 * Commands that turn the clock or report a window event then run a short frame, in which the game
 * can react. The rest measure and print: processor time per frame, memory, and the time between
 * laps. The table at the end ties the commands to these functions.
 */
#include <algorithm>
#include <ctime>
#include <fstream>
#include <iostream>
#include <utility>

#include "Backend/LocalBackend.h"
#include "Engine/Core/Format.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"
#include "Tools/look/Visit.h"

namespace {

// The clock jumps in one step, and the single frame after it is the first to see the new time.
void Pass(Visit& visit, Arguments words) {
  Clock::Pass(words[0].Seconds());
  visit.Finger().Wait(Visit::Frame);
}

/// Events then end or begin during play.
void PassToChange(Visit& visit, Arguments) {
  // Both are in milliseconds, as the calendar's times are; Clock::Pass takes seconds, hence the
  // division by 1000 below.
  constexpr std::int64_t Before = 10'000, Day = 86'400'000;
  const std::int64_t now = Clock::Utc(), soon = now + Before;
  // Without a change in the coming day this stays as it is, and exactly one day passes.
  std::int64_t next = soon + Day;
  for (const CalendarRun& run : LocalBackend::Instance().Cloud().Schedule().Between(soon, next)) {
    // A run that has already begun has its start behind soon, so both ends are tested and the
    // nearest later one wins. With a change 70'000 ms from now, next - soon is 60'000: 60 seconds
    // pass and ten remain.
    for (std::int64_t change : {run.start, run.end})
      if (change > soon) next = std::min(next, change);
  }
  Clock::Pass(static_cast<double>(next - soon) / 1000);
  visit.Finger().Wait(Visit::Frame);
}

/// As if the clock had been wrong, or were put right.
void StartOn(Visit& visit, Arguments words) {
  std::optional<std::int64_t> date = Dates::Parse(words[0].text);
  // Refuse must not return, since the date is read right after it.
  if (!date) words[0].Refuse("no date such as 2027-03-03");
  // The shift is counted from the present clock and is negative for an earlier date: one day back
  // gives -86'400 seconds.
  visit.StartAgain(Visit::Ending::Closed, static_cast<double>(*date - Clock::Utc()) / 1000);
}

void GoToBackground(Visit& visit, Arguments words) {
  Engine& engine = visit.GetEngine();
  engine.Report({.kind = WindowEvent::Kind::Hidden});
  // A short frame lets the game take in the event before the long one that stands for the whole
  // absence.
  engine.RunFrame(Visit::Frame);
  engine.RunFrame(words[0].Seconds());
}

void ComeBack(Visit& visit, Arguments) {
  visit.GetEngine().Report({.kind = WindowEvent::Kind::Shown});
  visit.GetEngine().RunFrame(Visit::Frame);
}

void Hide(Visit& visit, Arguments words) {
  // The game is hidden for the whole span before it is shown; ComeBack ignores the words.
  GoToBackground(visit, words);
  ComeBack(visit, words);
}

/// With --blind and the optimised build, the time that the game and the engine need.
void TellCost(Visit& visit, int frames, const std::function<void()>& runFrame) {
  // Drawing is timed along with runFrame, so the caller's function needs to do just the part
  // before it. std::clock counts the processor time of the process, so time spent sleeping adds
  // nothing.
  Engine& engine = visit.GetEngine();
  double all = 0, longest = 0;
  for (int i = 0; i < frames; ++i) {
    std::clock_t start = std::clock();
    runFrame();
    SceneDrawing::DrawFrame(engine.GetWindow().Drawing());
    double milliseconds = 1000. * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
    all += milliseconds;
    longest = std::max(longest, milliseconds);
  }
  std::cout << Format("A frame takes {0:0.00} ms, the longest {1:0.00}", all / frames, longest)
            << std::endl;
}

/// Resident memory. Without a graphics card, that includes the pictures in use.
void TellMemory(Visit&, Arguments) {
  // Linux offers this file; where it cannot be opened, the loop ends at once and nothing is
  // printed.
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);) {
    if (line.starts_with("VmRSS")) std::cout << line << std::endl;
  }
}

void TellLap(Visit&, Arguments words) {
  // Shared by all laps, whatever their names, and kept between calls. The first lap counts from
  // zero: laps at 12.5 and 20.0 print 12.5 s and 7.5 s.
  static double last = 0;
  double now = Clock::Unscaled();
  std::cout << Format("{0}: {1:0.0} s", words[0].text, now - std::exchange(last, now)) << std::endl;
}

// Unlike "hide", "sleep" reports no window event: the game merely gets one frame as long as the
// span.
const Words timeWords(
    "Time, and starting again",
    {
        {"wait SECONDS", "frame by frame",
         [](Visit& v, Arguments a) { v.Finger().Wait(a[0].Number()); }},
        {"pass SPAN", "turns the clock while the game is open", Pass},
        {"pass to change", "to ten seconds before the calendar's next start or end", PassToChange},
        {"cost FRAMES", "the processor's time for one of them",
         [](Visit& v, Arguments a) {
           TellCost(v, a[0].Whole(), [&] { v.GetEngine().RunFrame(Visit::Frame); });
         }},
        {"cost-of-move FRAMES X,Y", "the same while the finger that stays moves in each",
         [](Visit& v, Arguments a) {
           // MoveBy takes the place of RunFrame here, and y is negated because the command counts
           // downwards.
           TellCost(v, a[0].Whole(),
                    [&] { v.Finger().MoveBy({a[1].Pair().x, -a[1].Pair().y}, Visit::Frame); });
         }},
        {"lap NAME", "tells how long the player has waited since the last one", TellLap},
        {"memory", "what the program holds now", TellMemory},
        {"hide SPAN", "the game is in the background for so long", Hide},
        {"background SPAN", "the same, and it stays there", GoToBackground},
        {"foreground", "until it is shown again", ComeBack},
        {"sleep SPAN", "the machine is asleep, with the game open",
         [](Visit& v, Arguments a) { v.GetEngine().RunFrame(a[0].Seconds()); }},
        {"away SPAN", "it is closed, and started again so much later",
         [](Visit& v, Arguments a) { v.StartAgain(Visit::Ending::Closed, a[0].Seconds()); }},
        {"start on DATE", "closed, and started again by a clock that shows it", StartOn},
        {"restart", "closed, and started again at once",
         [](Visit& v, Arguments) { v.StartAgain(Visit::Ending::Closed); }},
        {"kill", "the same, but it has no chance to save anything",
         [](Visit& v, Arguments) { v.StartAgain(Visit::Ending::Killed); }},
    });

}  // namespace
