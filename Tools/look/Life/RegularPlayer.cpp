#include "Tools/look/Life/RegularPlayer.h"

#include <stdexcept>

#include "Engine/Graphs/Graph.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Tools/look/Life/Misfortunes.h"
#include "Tools/look/Visit.h"

namespace {

constexpr double Look = 0.5, MostSecondsWithoutWay = 60, SecondsADay = 86'400;
constexpr double SecondsASitting = 1200, SecondsOfRest = 3;
constexpr int MostTroubles = 60, LooksBetweenMisfortunes = 150;

double Now() { return static_cast<double>(Clock::Utc()) / 1000; }

std::string WhatIsBeingTaught() {
  std::string all;
  if (!FTUEManager::Exists()) return all;
  for (const Ref<Graph>& scene : FTUEManager::Instance()->Object()->GetAllBelow<Graph>())
    all += Format("; {0} is at {1}", scene->Object()->Name(), scene->StateName());
  return all;
}

}  // namespace

RegularPlayer::RegularPlayer(Visit& visit, int seed, Lot lot)
    : _visit(visit),
      _lot(lot),
      _chance(static_cast<unsigned>(seed)),
      _diary(visit.Pictures().Folder()),
      _behaviour(_chance, _diary) {}

void RegularPlayer::Live(double days) {
  std::uniform_real_distribution<double> hoursBetween(6, 18);
  for (double end = Now() + days * SecondsADay; Now() < end && !_diary.IsLifeFull();) {
    _diary.BeginSitting();
    try {
      Sit();
    } catch (const std::runtime_error& trouble) {  // who is stuck starts the game again
      Judge({trouble.what()});
    }
    Judge(_diary.EndSitting());
    Rest(hoursBetween(_chance) * 3600);
    BeginAnew();
  }
}

void RegularPlayer::Sit() {
  _behaviour.BeginSitting();
  double end = Now() + SecondsASitting;
  for (double idle = 0; idle < MostSecondsWithoutWay; idle += Look) {
    std::vector<Handle> handles = Handle::All();
    bool isAtHome = Behaviour::IsAtHome(handles);
    ReadRecords();
    _diary.LookAt(isAtHome);
    Judge(_visit.Watch().TakeFaults());
    if (isAtHome) Judge(_checks.AtHome());
    if (isAtHome && (idle > SecondsOfRest || Now() > end || _behaviour.HasPlayedEnough())) {
      _visit.Finger().Wait(SecondsOfRest);
      if (Behaviour::IsAtHome(Handle::All())) return Judge(Checks::AtRest());
    }
    if (_behaviour.Act(_visit.Finger(), handles, idle)) idle = 0;
    _visit.Finger().Wait(Look);
    if (_lot.isUnlucky) Suffer();
  }
  throw std::runtime_error("Nothing leads on");
}

/// What he did while he was cut off is only on this device, so he goes on there.
void RegularPlayer::Rest(double seconds) {
  if (!_lot.hasTwoDevices || _isCutOff) return _visit.StartAgain(Visit::Ending::Closed, seconds);
  _visit.ChangeDevice(seconds);
  _diary.NoteStep("on the other device");
}

/// With the next start, back end and site are there again.
void RegularPlayer::BeginAnew() {
  Judge(_visit.Watch().TakeFaults());
  _isCutOff = false;
}

void RegularPlayer::ReadRecords() {
  for (const GameRecords::Record& record : _records.TakeNew()) {
    _diary.Hear(record);
    _checks.Hear(record);
  }
}

/// What can only come at home waits until he is there.
void RegularPlayer::Suffer() {
  if (!_misfortune && _chance() % LooksBetweenMisfortunes == 0)
    _misfortune = &Misfortune::All()[_chance() % Misfortune::All().size()];
  if (!_misfortune) return;
  bool isHomeReady = Behaviour::IsAtHome(Handle::All()) && !GameManager::IsGameOffline();
  if (_misfortune->isForHome && !isHomeReady) return;
  const Misfortune& misfortune = *std::exchange(_misfortune, nullptr);
  _diary.NoteStep("misfortune: " + std::string(misfortune.script));
  ReadRecords();
  _visit.Say(misfortune.script);
  _isCutOff |= misfortune.cutsOff;
  if (misfortune.script != "kill") return;
  _checks.NoteKill();
  BeginAnew();
}

/// He goes on living, and so finds the next trouble too.
void RegularPlayer::Judge(const std::vector<std::string>& problems) {
  for (const std::string& problem : problems) {
    if (_isCutOff && Misfortune::IsReport(problem)) continue;
    if (!_troubles.insert(problem).second) continue;
    std::string picture = Format("trouble-{0}", _troubles.size());
    _diary.NoteStep(Format("{0}: {1}{2}", picture, problem, WhatIsBeingTaught()));
    _visit.NoteFault(Format("{0} ({1})", problem, picture));
    _visit.Pictures().Add(picture, Album::Picture());
    if (_troubles.size() == MostTroubles) throw std::logic_error("He has had enough");
  }
}
