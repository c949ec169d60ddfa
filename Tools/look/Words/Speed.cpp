#include <algorithm>
#include <chrono>
#include <fstream>
#include <iostream>
#include <numeric>
#include <stdexcept>

#include "Engine/Data/Json.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Tools/look/Speed/PacedWindow.h"
#include "Tools/look/Visit.h"

namespace {

std::string nameOfLine;  // empty while nothing is measured

PacedWindow& WindowOf(Visit& visit) {
  auto* window = dynamic_cast<PacedWindow*>(&visit.GetEngine().GetWindow());
  if (!window) throw std::runtime_error("Only a script with --paced can be measured");
  return *window;
}

double ResidentMegabytes() {
  std::ifstream status("/proc/self/status");
  std::string word;
  while (status >> word && word != "VmRSS:") {
  }
  double kilobytes = 0;
  status >> kilobytes;
  return kilobytes / 1024;
}

void PrintLine(const std::string& name, std::vector<PacedWindow::Frame> frames) {
  if (frames.empty()) frames.emplace_back();  // none has ended
  std::vector<double> processor, lengths;
  double seconds = 0;
  int pages = 0;
  for (const PacedWindow::Frame& frame : frames) {
    processor.push_back(1000 * frame.processor);
    lengths.push_back(1000 * frame.length);
    seconds += std::max(frame.length, Visit::Frame);
    pages += frame.pages;
  }
  std::ranges::sort(processor);
  double sum = std::accumulate(processor.begin(), processor.end(), 0.);
  double count = static_cast<double>(frames.size());
  Value line = ValueMap{{"name", name},
                        {"seconds", seconds},
                        {"mean", sum / count},
                        {"most", processor[processor.size() * 99 / 100]},
                        {"worst", processor.back()},
                        {"longest", std::ranges::max(lengths)},
                        {"pages", pages},
                        {"memory", ResidentMegabytes()}};
  std::cout << WriteJson(line) << std::endl;
}

void EndLine(Visit& visit) {
  std::vector<PacedWindow::Frame> frames = WindowOf(visit).TakeFrames();
  if (std::string name = std::exchange(nameOfLine, ""); !name.empty())
    PrintLine(name, std::move(frames));
}

void BeginLine(Visit& visit, Arguments words) {
  EndLine(visit);
  nameOfLine = words[0].text;
}

TransitionScreen& Cover() { return *GameCanvas::Instance()->TransitionScreen(); }

void CoverForNothing(Visit& visit, Arguments) {
  Cover().ShowTransitionScreen([] { Cover().CloseTransitionScreen(); });
  visit.Say("uncovered");
}

const Words speedWords(
    "The benchmark, in scripts with --paced",
    {
        {"measure NAME", "begins a line, which tells what the frames up to its end cost",
         BeginLine},
        {"measured", "ends it; so does the next", [](Visit& v, Arguments) { EndLine(v); }},
        {"repeat COUNT WORDS", "says these words so often",
         [](Visit& v, Arguments a) {
           for (int turn = 0; turn < a[0].Whole(); ++turn) v.Say(a[1].text);
         }},
        {"covered", "waits until the cover between map and level comes",
         [](Visit& v, Arguments) {
           v.Await([] { return Cover().IsOn() ? "" : "Nothing covers the screen"; });
         }},
        {"uncovered", "waits until it has gone",
         [](Visit& v, Arguments) {
           v.Await([] { return Cover().IsOn() ? "The cover does not go" : ""; });
         }},
        {"cover", "lets it come and go with nothing to do under it", CoverForNothing},
    });

}  // namespace
