#include "Tools/look/Life/RegularPlayer.h"

#include <algorithm>
#include <iostream>
#include <stdexcept>

#include "Engine/Interface/Elements.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/TapStates.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Life/Habits.h"
#include "Tools/look/Sight.h"
#include "Tools/look/Visit.h"

namespace {

constexpr double Look = 0.25, MostSecondsWithoutWay = 60, SecondsADay = 86'400;
constexpr double SecondsASitting = 1200;
constexpr double SecondsOfHolding = 2;
constexpr int MostRepeats = 150;

double Now() { return static_cast<double>(Clock::Utc()) / 1000; }

bool IsWayToLevel(const Handle& handle) { return handle.Is("MapHUD/NextLevel"); }

bool IsOnBoard() {
  return BoardManager::Exists() &&
         BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
}

}  // namespace

RegularPlayer::RegularPlayer(Visit& visit, int seed) : _visit(visit), _chance(static_cast<unsigned>(seed)) {}

void RegularPlayer::Live(double days) {
  double end = Now() + days * SecondsADay;
  while (Now() < end) {
    Sit();
    std::uniform_real_distribution<double> hours(2, 9);
    _visit.StartAgain(Visit::Ending::Closed, hours(_chance) * 3600);
  }
}

void RegularPlayer::Sit() {
  _taken.clear();
  _sinceMove.clear();
  double end = Now() + SecondsASitting;
  std::cout << "Sits down on day " << Clock::Utc() / 86'400'000 << std::endl;
  for (double idle = 0; idle < MostSecondsWithoutWay; idle += Look) {
    std::vector<Handle> handles = Handle::All();
    bool isAtHome = std::ranges::any_of(handles, IsWayToLevel);
    if (isAtHome && (Now() > end || HasPlayedEnough())) return;
    if (Act(handles)) idle = 0;
    else if (isAtHome && idle > 3) return;
    _visit.Finger().Wait(Look);
  }
  throw std::runtime_error("Nothing leads on");
}

/// One of his habits is used up.
bool RegularPlayer::HasPlayedEnough() {
  return std::ranges::any_of(
      Habit::All(), [&](const Habit& each) { return _taken[each.control] >= each.timesASitting && each.endsSitting; });
}

bool RegularPlayer::Act(const std::vector<Handle>& handles) {
  return LookAround(handles) || FollowHabit(handles) || FollowHand() || PlayMove() || Improvise(handles);
}

bool RegularPlayer::FollowHabit(const std::vector<Handle>& handles) {
  for (const Habit& habit : Habit::All()) {
    if (_taken[habit.control] >= habit.timesASitting) continue;
    auto handle = std::ranges::find_if(handles, [&](const Handle& each) { return each.Is(habit.control); });
    if (handle == handles.end() || (habit.when && !habit.when())) continue;
    ++_taken[habit.control];
    Take(*handle);
    return true;
  }
  return false;
}

/// At home, he sometimes wants to know what all the other things are.
bool RegularPlayer::LookAround(const std::vector<Handle>& handles) {
  bool isAtHome = std::ranges::any_of(handles, IsWayToLevel);
  return isAtHome && _chance() % 6 == 0 && Improvise(handles);
}

bool RegularPlayer::FollowHand() {
  for (const char* name : {"FTUEHand_Sprite", "FTUEHand_UI", "FTUEHand_ItemSelect"}) {
    for (const Ref<SceneObject>& hand : Sight::Find(name)) {
      bool holds = name == std::string_view("FTUEHand_ItemSelect");
      _visit.Finger().Hold(Elements::ToScreen(*hand, {}), holds ? SecondsOfHolding : 0);
      return true;
    }
  }
  return false;
}

bool RegularPlayer::PlayMove() {
  if (!IsOnBoard() || !UIManager::Instance()->ActivePopups().empty()) return false;
  BoardFinger(_visit.Finger()).Play(1);
  _sinceMove.clear();
  return true;
}

bool RegularPlayer::Improvise(const std::vector<Handle>& handles) {
  std::vector<const Handle*> choices;
  for (const Handle& handle : handles) {
    bool isShunned = std::ranges::any_of(Habit::Shunned(), [&](std::string_view path) {
      return handle.object->GetAbove<InteractableUIElement>() && handle.Name().starts_with(path);
    });
    if (!isShunned) choices.push_back(&handle);
  }
  if (choices.empty()) return false;
  const Handle& chosen = *choices[_chance() % choices.size()];
  std::cout << "  improvises:";
  for (const Handle* each : choices) std::cout << ' ' << each->Name();
  std::cout << std::endl;
  Take(chosen);
  return true;
}

void RegularPlayer::Take(const Handle& handle) {
  std::string name = handle.Name();
  if (++_sinceMove[name] > MostRepeats) throw std::runtime_error("Goes round in circles at " + name);
  std::cout << "  " << name << std::endl;
  _visit.Finger().Tap(handle.point);
}
