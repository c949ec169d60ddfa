#include "Engine/Time/Clock.h"
#include "Tools/look/Visit.h"

namespace {

void Pass(Visit& visit, Arguments words) {
  Clock::Pass(words[0].Seconds());
  visit.Finger().Wait(Visit::Frame);
}

void Hide(Visit& visit, Arguments words) {
  Engine& engine = visit.GetEngine();
  engine.Report({.kind = WindowEvent::Kind::Hidden});
  engine.RunFrame(Visit::Frame);
  Clock::Pass(words[0].Seconds());
  engine.Report({.kind = WindowEvent::Kind::Shown});
  engine.RunFrame(Visit::Frame);
}

const Words timeWords("Time, and starting again",
                      {
                          {"wait SECONDS", "frame by frame",
                           [](Visit& v, Arguments a) { v.Finger().Wait(a[0].Number()); }},
                          {"pass SPAN", "turns the clock while the game is open", Pass},
                          {"hide SPAN", "the game is in the background for so long", Hide},
                          {"away SPAN", "it is closed, and started again so much later",
                           [](Visit& v, Arguments a) {
                             v.StartAgain(Visit::Ending::Closed, a[0].Seconds());
                           }},
                          {"restart", "closed, and started again at once",
                           [](Visit& v, Arguments) { v.StartAgain(Visit::Ending::Closed); }},
                          {"kill", "the same, but it has no chance to save anything",
                           [](Visit& v, Arguments) { v.StartAgain(Visit::Ending::Killed); }},
                      });

}  // namespace
