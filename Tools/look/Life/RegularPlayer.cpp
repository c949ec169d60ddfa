#include "Tools/look/Life/RegularPlayer.h"

#include <algorithm>
#include <stdexcept>

#include "Engine/Graphs/Graph.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/TapStates.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tools/look/Life/Habits.h"
#include "Tools/look/Life/Misfortunes.h"
#include "Tools/look/Sight.h"
#include "Tools/look/Visit.h"

namespace {

constexpr double Look = 0.5, MostSecondsWithoutWay = 60, SecondsADay = 86'400;
constexpr double SecondsASitting = 1200;
constexpr double SecondsOfHolding = 2, SecondsOfRest = 3, SecondsOfPatience = 1.5;
constexpr int MostLooksAround = 6, MostRepeats = 150, MostTroubles = 20,
              LooksBetweenMisfortunes = 150;

double Now() { return static_cast<double>(Clock::Utc()) / 1000; }

std::string WhatIsBeingTaught() {
  std::string all;
  for (const Ref<Graph>& scene : FTUEManager::Instance()->Object()->GetAllBelow<Graph>())
    all += Format("; {0} is at {1}", scene->Object()->Name(), scene->StateName());
  return all;
}

/// On the map, with nothing before it.
bool IsAtHome(const std::vector<Handle>& handles) {
  return std::ranges::any_of(handles,
                             [](const Handle& each) { return each.Is("MapHUD/NextLevel"); });
}

bool IsOnBoard() {
  return BoardManager::Exists() &&
         BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
}

}  // namespace

RegularPlayer::RegularPlayer(Visit& visit, int seed, bool isUnlucky)
    : _visit(visit),
      _isUnlucky(isUnlucky),
      _chance(static_cast<unsigned>(seed)),
      _diary(visit.Pictures().Folder()) {}

void RegularPlayer::Live(double days) {
  for (double end = Now() + days * SecondsADay; Now() < end && !_diary.IsLifeFull();) {
    _diary.BeginSitting();
    try {
      Sit();
      _diary.EndSitting();
    } catch (const std::runtime_error& trouble) {
      Report(trouble.what());
    }
    std::uniform_real_distribution<double> hours(5, 15);
    _visit.StartAgain(Visit::Ending::Closed, hours(_chance) * 3600);
  }
}

/// Somebody who is stuck starts the game again, and so finds the next trouble too.
void RegularPlayer::Report(const std::string& trouble) {
  std::string picture = Format("trouble-{0}", ++_troubles);
  _diary.NoteStep(trouble + ": " + picture + WhatIsBeingTaught());
  _visit.NoteFault(Format("{0} ({1})", trouble, picture));
  _visit.Pictures().Add(picture, Album::Picture());
  if (_troubles == MostTroubles) throw std::runtime_error("He has had enough");
}

void RegularPlayer::Sit() {
  _taken.clear();
  _looksAround = 0;
  _sinceMove.clear();
  double end = Now() + SecondsASitting;
  for (_idle = 0; _idle < MostSecondsWithoutWay; _idle += Look) {
    std::vector<Handle> handles = Handle::All();
    bool isAtHome = IsAtHome(handles);
    _diary.LookAt(isAtHome);
    if (isAtHome && (Now() > end || HasPlayedEnough())) return;
    if (Act(handles))
      _idle = 0;
    else if (isAtHome && _idle > SecondsOfRest)
      return;
    _visit.Finger().Wait(Look);
    if (_isUnlucky && _chance() % LooksBetweenMisfortunes == 0) Suffer();
  }
  throw std::runtime_error("Nothing leads on");
}

void RegularPlayer::Suffer() {
  std::string_view misfortune = Misfortunes()[_chance() % Misfortunes().size()];
  _diary.NoteStep("misfortune: " + std::string(misfortune));
  _visit.Say(misfortune);
}

/// One of his habits is used up.
bool RegularPlayer::HasPlayedEnough() {
  return std::ranges::any_of(Habit::All(), [&](const Habit& each) {
    return _taken[each.control] >= each.timesASitting && each.endsSitting;
  });
}

bool RegularPlayer::Act(const std::vector<Handle>& handles) {
  if (LookAround(handles) || FollowHabit(handles) || FollowHand() || PlayMove()) return true;
  return !IsAtHome(handles) && _idle >= SecondsOfPatience && Improvise(handles);
}

bool RegularPlayer::FollowHabit(const std::vector<Handle>& handles) {
  for (const Habit& habit : Habit::All()) {
    if (_taken[habit.control] >= habit.timesASitting) continue;
    auto isWanted = [&](const Handle& each) {
      return each.Is(habit.control) && (!habit.when || habit.when());
    };
    if (!TakeAnyOf(handles, isWanted)) continue;
    ++_taken[habit.control];
    return true;
  }
  return false;
}

/// At home, he sometimes wants to know what all the other things are.
bool RegularPlayer::LookAround(const std::vector<Handle>& handles) {
  return IsAtHome(handles) && _looksAround < MostLooksAround && _chance() % 6 == 0 &&
         ++_looksAround && Improvise(handles);
}

bool RegularPlayer::FollowHand() {
  for (const char* name : {"FTUEHand_Sprite", "FTUEHand_UI", "FTUEHand_ItemSelect"}) {
    for (const Ref<SceneObject>& hand : Sight::Find(name)) {
      Count(name);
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
  return TakeAnyOf(handles, [](const Handle& handle) {
    return std::ranges::none_of(Habit::Shunned(),
                                [&](std::string_view path) { return handle.Is(path); });
  });
}

bool RegularPlayer::TakeAnyOf(const std::vector<Handle>& handles,
                              const std::function<bool(const Handle&)>& isWanted) {
  std::vector<Handle> choices;
  std::ranges::copy_if(handles, std::back_inserter(choices), isWanted);
  if (choices.empty()) return false;
  Take(choices[_chance() % choices.size()]);
  return true;
}

void RegularPlayer::Take(const Handle& handle) {
  Count(handle.Name());
  _visit.Finger().Tap(handle.point);
}

void RegularPlayer::Count(const std::string& step) {
  _diary.NotePress(step);
  if (++_sinceMove[step] > MostRepeats)
    throw std::runtime_error("Goes round in circles at " + step);
}
