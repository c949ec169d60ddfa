#include <stdexcept>

#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelEditor/LevelShortcut.h"
#include "Tools/look/Visit.h"

namespace {

BoardSessionManager& Attempt() { return *BoardFinger::Level().CurrentSession(); }

void ExchangeLevel(Visit& visit, Arguments words) {
  LevelShortcut::Exchange(words[0].text);
  visit.Say("wait 0.1  ready");
}

void TapCell(Visit& visit, Arguments words) {
  Vector2 cell = words[0].Pair();
  BoardFinger(visit.Finger()).Tap(static_cast<int>(cell.x), static_cast<int>(cell.y));
}

void PlayCarelessly(Visit& visit, Arguments words) {
  BoardFinger(visit.Finger()).Play(words[0].Whole(), PlayerKind::Careless);
}

void Win(Visit& visit, Arguments) {
  constexpr int MostMoves = 300;
  BoardFinger finger(visit.Finger());
  for (int move = 0; move < MostMoves && finger.Settle(); ++move) {
    if (Attempt().Moves() < 2) Attempt().SetMoves(2);
    finger.Play(1);
  }
  if (!Attempt().IsLevelSucceed()) throw std::runtime_error("The level was not won");
}

void Lose(Visit& visit, Arguments) {
  BoardFinger finger(visit.Finger());
  finger.Settle();
  Attempt().SetMoves(1);
  finger.Play(1);
}

const Words boardWords(
    "The board",
    {
        {"ready", "waits until a level that is on its way takes its first tap",
         [](Visit& v, Arguments) { BoardFinger(v.Finger()).AwaitFirstMove(); }},
        {"level FILE", "exchanges the level for a sketch or level file", ExchangeLevel},
        {"cell ROW,COLUMN", "taps a cell; 0,0 is the lower left one", TapCell},
        {"settle", "waits until the board takes a tap, or the level is over",
         [](Visit& v, Arguments) { BoardFinger(v.Finger()).Settle(); }},
        {"auto MOVES", "taps good moves; ends as the finger leaves the last one",
         [](Visit& v, Arguments a) { BoardFinger(v.Finger()).Play(a[0].Whole()); }},
        {"careless MOVES", "the same with any moves", PlayCarelessly},
        {"moves NUMBER", "leaves the level so many moves",
         [](Visit&, Arguments a) { Attempt().SetMoves(a[0].Whole()); }},
        {"win", "taps good moves, and is given as many as it takes", Win},
        {"lose", "leaves the level one move, and makes it", Lose},
    });

}  // namespace
