#include "Tools/look/Life/RegularPlayer.h"

#include <cmath>
#include <stdexcept>

#include "Engine/Graphs/Graph.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tools/look/Life/Misfortunes.h"
#include "Tools/look/Visit.h"

namespace {

constexpr double Look = 0.5, MostSecondsWithoutWay = 60, SecondsADay = 86'400;
/// A region's files, and the answers that a login needs, come one after another: each may be slow.
constexpr double MostSecondsOnSlowLine = 600;
constexpr double SecondsASitting = 1200, SecondsOfRest = 3;
/// After which he takes up a game that he has left with the back key.
constexpr double SecondsInBackground = 20;
constexpr int MostTroubles = 60, LooksBetweenMisfortunes = 150, StartsBetweenMisfortunes = 3;

double Now() { return static_cast<double>(Clock::Utc()) / 1000; }

/// The controls within his reach, and what he is being taught.
std::string Circumstances() {
  std::string all;
  for (const Handle& handle : Handle::All())
    all += (all.empty() ? "; he sees " : ", ") + handle.Name();
  if (!FTUEManager::Exists()) return all;
  for (const Ref<Graph>& scene : FTUEManager::Instance()->Object()->GetAllBelow<Graph>())
    all += Format("; {0} is at {1}", scene->Object()->Name(), scene->StateName());
  return all;
}

}  // namespace

RegularPlayer::RegularPlayer(Visit& visit, int seed, Lot lot)
    : _visit(visit),
      _seed(seed),
      _lot(lot),
      _diary(visit.Pictures().Folder()),
      _bookmark(visit.Pictures().Folder()),
      _behaviour(_chance, _diary, lot.isUnlucky) {}

void RegularPlayer::Live(double days) {
  std::uniform_real_distribution<double> hoursBetween(6, 18);
  for (double end = Now() + days * SecondsADay;
       Now() < end && (_lot.isUnlucky || !_diary.IsLifeFull());) {
    BeginSitting();
    try {
      Sit();
    } catch (const std::runtime_error& trouble) {  // who is stuck starts the game again
      Judge({trouble.what()});
    }
    std::vector<std::string> growth = _diary.EndSitting();
    if (_checksByUser.size() == 1) Judge(growth);  // the device keeps something for each account
    Rest(hoursBetween(_chance) * 3600);
    Judge(_visit.Watch().TakeFaults());
  }
}

/// What comes depends on nothing but the seed, the minute and the player's folder.
void RegularPlayer::BeginSitting() {
  _diary.BeginSitting();
  _bookmark.Lay();
  _chance.seed(static_cast<unsigned>(_seed + static_cast<std::int64_t>(Now() / 60)));
  _misfortune = nullptr;
  BeginAnew();
}

void RegularPlayer::Sit() {
  _behaviour.BeginSitting();
  double end = Now() + SecondsASitting;
  for (double idle = 0; idle < (_isCutOff ? MostSecondsOnSlowLine : MostSecondsWithoutWay);
       idle += Look) {
    std::vector<Handle> handles = Handle::All();
    bool isAtHome = Behaviour::IsAtHome(handles);
    ReadRecords();
    _diary.LookAt(isAtHome);
    Judge(_visit.Watch().TakeFaults());
    if (isAtHome) Judge(CurrentChecks().AtHome());
    if (isAtHome && (idle > SecondsOfRest || Now() > end || _behaviour.HasPlayedEnough())) {
      _visit.Finger().Wait(SecondsOfRest);
      if (Behaviour::IsAtHome(Handle::All())) return Judge(Checks::AtRest());
    }
    if (_behaviour.Act(_visit.Finger(), handles, idle)) idle = 0;
    if (idle == SecondsInBackground) _visit.GetEngine().Report({.kind = WindowEvent::Kind::Shown});
    _visit.Finger().Wait(Look);
    if (_lot.isUnlucky) Suffer();
  }
  throw std::runtime_error("Nothing leads on");
}

/// What he did while he was cut off is only on this device, so he goes on there.
void RegularPlayer::Rest(double seconds) {
  seconds = std::ceil((Now() + seconds) / 60) * 60 - Now();
  if (!_lot.hasTwoDevices || _isCutOff) return _visit.StartAgain(Visit::Ending::Closed, seconds);
  _visit.ChangeDevice(seconds);
  _diary.NoteStep("on the other device");
}

/// With the next start, back end and site are there again.
void RegularPlayer::BeginAnew() {
  Judge(_visit.Watch().TakeFaults());
  _isCutOff = false;
  if (_lot.isUnlucky && _chance() % StartsBetweenMisfortunes == 0)
    Strike(Misfortune::Any(Misfortune::Moment::Start, _chance));
}

/// Whoever was somebody else meanwhile may own anything when he comes back, but has lost no
/// progress.
Checks& RegularPlayer::CurrentChecks() {
  if (GameManager::Exists() && AuthManager::Instance().IsAuthenticated()) {
    const std::string& user = AuthManager::Instance().UserId();
    if (std::exchange(_user, user) != user) _checksByUser[user].NoteGap();
  }
  return _checksByUser[_user];
}

void RegularPlayer::ReadRecords() {
  for (const GameRecords::Record& record : _records.TakeNew()) {
    _diary.Hear(record);
    CurrentChecks().Hear(record);
  }
}

/// What can only come at home waits until he is there.
void RegularPlayer::Suffer() {
  if (!_misfortune && _chance() % LooksBetweenMisfortunes == 0)
    _misfortune = &Misfortune::Any(Misfortune::Moment::Home, _chance);
  if (!_misfortune) return;
  bool isHomeReady = Behaviour::IsAtHome(Handle::All()) && !GameManager::IsGameOffline();
  if (_misfortune->moment == Misfortune::Moment::Home && !isHomeReady) return;
  Strike(*std::exchange(_misfortune, nullptr));
}

void RegularPlayer::Strike(const Misfortune& misfortune) {
  if (misfortune.isForOneDevice && _lot.hasTwoDevices) return;
  const std::string script = misfortune.Draw(_chance);
  _diary.NoteStep("misfortune: " + script);
  ReadRecords();
  _isCutOff |= misfortune.cutsOff;
  try {
    _visit.Say(script);
  } catch (const std::runtime_error& obstacle) {
    _diary.NoteStep(Format("which cannot be: {0}", obstacle.what()));
  }
  if (script != "kill") return;
  CurrentChecks().NoteKill();
  BeginAnew();
}

/// He goes on living, and so finds the next trouble too.
void RegularPlayer::Judge(const std::vector<std::string>& problems) {
  for (const std::string& problem : problems) {
    if (_isCutOff && Misfortune::IsReport(problem)) continue;
    if (_lot.isUnlucky && Misfortune::IsReportOfSlip(problem)) continue;
    if (!_troubles.insert(problem).second) continue;
    std::string picture = Format("trouble-{0}", _troubles.size());
    _bookmark.Keep(picture);
    _diary.NoteStep(Format("{0}: {1}{2}", picture, problem, Circumstances()));
    _visit.NoteFault(Format("{0} ({1})", problem, picture));
    _visit.Pictures().Add(picture, Album::Picture());
    if (_troubles.size() == MostTroubles) throw std::logic_error("He has had enough");
  }
}
