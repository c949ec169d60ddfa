#include "Tools/look/Life/RegularPlayer.h"

#include <cmath>
#include <stdexcept>

#include "Backend/LocalBackend.h"
#include "Backend/Phone/PhoneAdvertisement.h"
#include "Backend/Site/LocalSite.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Tools/look/Life/Checks/Announcements.h"
#include "Tools/look/Life/Checks/Countdowns.h"
#include "Tools/look/Visit.h"

namespace {

constexpr double Look = 0.5, MostSecondsWithoutWay = 60, SecondsADay = 86'400;
/// The files of a region, or the replies for a login, come one after another, and each may be slow.
constexpr double MostSecondsOnSlowLine = 600;
constexpr double SecondsASitting = 1200, SecondsOfRest = 3;
/// Until a notice of an event that has ended is gone, too.
constexpr double SecondsUntilAllIsStill = 6;
constexpr double SecondsUntilCountdownsFollow = 1;
/// The game looks at its clocks ten times a second. Lives that are due come only then.
constexpr double SecondsUntilClocksFollow = 0.2;
constexpr std::int64_t MostMillisecondsToStartAgain = 5 * 60'000;
/// How long a game that was left with the back key stays in the background.
constexpr double SecondsInBackground = 20;
/// In seconds. A seed chooses the longest one of its life.
constexpr double ShortestAnswer = 0.05, LongestAnswers[] = {0.6, 0.6, 2, 0.6, 0};
constexpr int MostTroubles = 60, LooksBetweenMisfortunes = 150, StartsBetweenMisfortunes = 3;

double Now() { return static_cast<double>(Clock::Utc()) / 1000; }

/// The controls within reach, and the lessons that are on.
std::string Circumstances() {
  std::string all;
  for (const Handle& handle : Handle::All())
    all += (all.empty() ? "; they see " : ", ") + handle.Name();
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
      _longestAnswer(LongestAnswers[seed % std::size(LongestAnswers)]),
      _diary(visit.Pictures().Folder()),
      _bookmark(visit.Pictures().Folder()),
      _behaviour(_chance, _diary, lot.isUnlucky) {
  _accounts.Listen();
}

void RegularPlayer::Live(double days) {
  _diary.NoteStep(Format("line: {0} s", _longestAnswer));
  const double least = _lot.hasTime ? 9 : 6;
  std::uniform_real_distribution<double> hoursBetween(least, least + 12);
  for (double end = Now() + days * SecondsADay;
       Now() < end && (_lot.isUnlucky || !_diary.IsLifeFull());) {
    BeginSitting();
    try {
      Sit(SecondsASitting);
      if (_lot.isUnlucky && !_isCutOff && !_hasNews && _chance() % 2 == 0) LookAgain();
    } catch (const std::runtime_error& trouble) {  // a stuck player starts the game again
      Judge({trouble.what()});
    }
    Judge(_diary.EndSitting());
    Rest(hoursBetween(_chance) * 3600);
    Judge(_visit.Watch().TakeFaults());
  }
}

/// A sitting depends only on the seed, the minute and the player's folder.
void RegularPlayer::BeginSitting() {
  _diary.BeginSitting();
  _bookmark.Lay();
  _chance.seed(static_cast<unsigned>(_seed + static_cast<std::int64_t>(Now() / 60)));
  _misfortune = nullptr;
  BeginAnew();
}

void RegularPlayer::Sit(double seconds) {
  _behaviour.BeginSitting(seconds == 0);
  double end = Now() + seconds;
  bool isShown = true;
  for (double idle = 0; idle < (_isCutOff ? MostSecondsOnSlowLine : MostSecondsWithoutWay);
       idle += Look) {
    VaryLine();
    std::vector<Handle> handles = Handle::All();
    bool isAtHome = Behaviour::IsAtHome(handles);
    ReadRecords();
    _diary.LookAt(isAtHome);
    Judge(_visit.Watch().TakeFaults());
    Judge(_accounts.TakeLosses());
    if (isAtHome) Judge(_accounts.Current().AtHome());
    if (isAtHome && (idle > SecondsOfRest || Now() > end || _behaviour.HasPlayedEnough())) {
      isShown = Wait(SecondsUntilAllIsStill);
      // Something has come meanwhile, or the phone shows something else.
      if (!isShown || !Behaviour::IsAtHome(Handle::All())) continue;
      Judge(_accounts.Current().AtRest(!_isCutOff));
      JudgeCountdowns();
      return JudgeNotices();
    }
    if (isShown && _behaviour.Act(_visit.Finger(), handles, idle)) idle = 0;
    if (idle == SecondsInBackground) _visit.GetEngine().Report({.kind = WindowEvent::Kind::Shown});
    isShown = Wait(Look);
    if (isAtHome && isShown && Behaviour::IsAtHome(Handle::All())) JudgeCountdowns();
    if (_lot.isUnlucky && seconds > 0) Suffer();
  }
  throw std::runtime_error("Nothing leads on");
}

/// Draws how long the next answers take. A misfortune that cuts the player off has set it itself.
void RegularPlayer::VaryLine() {
  if (_isCutOff || _longestAnswer == 0) return;
  double seconds = std::uniform_real_distribution(ShortestAnswer, _longestAnswer)(_chance);
  LocalBackend::Instance().SetDelay(seconds);
  LocalSite::Instance().SetDelay(seconds);
}

/// False if the game is in the background.
bool RegularPlayer::Wait(double seconds) {
  double start = Clock::Unscaled();
  _visit.Finger().Wait(seconds);
  return Clock::Unscaled() - start > seconds * 0.9;
}

/// Looks twice: the back end may just have set the clock, or a popup may stop the texts.
void RegularPlayer::JudgeCountdowns() {
  if (Countdowns::FindWrong().empty()) return;
  if (Wait(SecondsUntilCountdownsFollow) && Behaviour::IsAtHome(Handle::All()))
    Judge(Countdowns::FindWrong());
}

/// A notice stays for a moment after its event has ended.
void RegularPlayer::JudgeNotices() {
  if (Announcements::FindStale().empty()) return;
  _visit.Finger().Wait(SecondsUntilAllIsStill);
  Judge(Announcements::FindStale());
}

/// What the map no longer announces after a new start was of another account, or of a past event.
void RegularPlayer::LookAgain() {
  const auto seen = Announcements::All(MostMillisecondsToStartAgain);
  _diary.NoteStep("looks again");
  _visit.StartAgain(Visit::Ending::Closed);
  _visit.Say("ads");  // some events need them
  _accounts.GoOn(false);
  if (!_news.empty()) Suffer(_news);
  Sit(0);
  auto now = Announcements::All();
  for (const auto& [notice, told] : seen) {
    if (now[notice] != told && !Announcements::IsWon(notice))
      Judge({Format("{0} was of old: {1}, and now {2}", notice, told, now[notice])});
  }
}

/// After a time offline, only this device has the progress. The player does not always think of
/// that.
void RegularPlayer::Rest(double seconds) {
  seconds = std::ceil((Now() + seconds) / 60) * 60 - Now();
  if (_lot.hasTwoDevices && (!_isCutOff || _chance() % 2 == 0)) {
    _visit.ChangeDevice(seconds);
    _diary.NoteStep("on the other device");
  } else {
    _visit.StartAgain(Visit::Ending::Closed, seconds);
  }
  _accounts.GoOn(_isCutOff);
}

/// At each start, back end and site are there again.
void RegularPlayer::BeginAnew() {
  Judge(_visit.Watch().TakeFaults());
  _isCutOff = _hasNews = false;
  _news.clear();
  if (std::exchange(_isElsewhere, false)) _accounts.NoteOtherBackend();
  _end.clear();
  if (!_lot.isUnlucky) return;
  _visit.Say("ads");
  if (_chance() % StartsBetweenMisfortunes == 0) Strike(Misfortune::Any(true, _chance));
}

void RegularPlayer::ReadRecords() {
  for (const GameRecords::Record& record : _accounts.TakeRecords()) _diary.Hear(record);
}

/// What can only come at home waits until the player is there.
void RegularPlayer::Suffer() {
  if (!_misfortune && _chance() % LooksBetweenMisfortunes == 0) {
    if (!_end.empty() && _chance() % 2 == 0) return Suffer(std::exchange(_end, ""));
    _misfortune = &Misfortune::Any(false, _chance);
  }
  if (!_misfortune) return;
  using enum Misfortune::Moment;
  bool isHomeReady = Behaviour::IsAtHome(Handle::All()) && !GameManager::IsGameOffline();
  if (_misfortune->moment == Home && !isHomeReady) return;
  if (_misfortune->moment == Advertisement && !PhoneAdvertisement::IsPlaying()) return;
  bool isNews = _misfortune->moment == News;
  _hasNews |= isNews;
  Strike(*std::exchange(_misfortune, nullptr));
  if (isNews) Suffer(_chance() % 3 == 0 ? "hide 20s" : "hide 9h");
}

void RegularPlayer::Strike(const Misfortune& misfortune) {
  if (misfortune.isForOneDevice) {
    if (_lot.hasTwoDevices) return;
    _isElsewhere = true;
    _accounts.NoteOtherBackend();
  }
  _isCutOff |= misfortune.cutsOff;
  if (!misfortune.end.empty()) _end = misfortune.end;
  const std::string script = misfortune.Draw(_chance);
  if (misfortune.moment == Misfortune::Moment::News) _news = script;
  Suffer(script);
}

void RegularPlayer::Suffer(const std::string& script) {
  _diary.NoteStep("misfortune: " + script);
  ReadRecords();
  try {
    _visit.Say(script);
  } catch (const std::runtime_error& obstacle) {
    _diary.NoteStep(Format("which cannot be: {0}", obstacle.what()));
  }
  _accounts.Listen();
  if (script != "kill") return _visit.Finger().Wait(SecondsUntilClocksFollow);
  _accounts.Current().NoteKill();
  BeginAnew();
}

/// The life goes on, to find the next problem.
void RegularPlayer::Judge(const std::vector<std::string>& problems) {
  for (const std::string& problem : problems) {
    if (_isCutOff && Misfortune::IsReport(problem)) continue;
    const Misfortune::Slip* slip = _lot.isUnlucky ? Misfortune::FindSlip(problem) : nullptr;
    if (slip && ++_slips[slip] <= slip->mostInALife) continue;
    if (!_troubles.insert(problem).second) continue;
    std::string picture = Format("trouble-{0}", _troubles.size());
    _bookmark.Keep(picture);
    _diary.NoteStep(Format("{0}: {1}{2}", picture, problem, Circumstances()));
    _visit.NoteFault(Format("{0} ({1})", problem, picture));
    _visit.Pictures().Add(picture, Album::Picture());
    if (_troubles.size() == MostTroubles) throw std::logic_error("The player has had enough");
  }
}
