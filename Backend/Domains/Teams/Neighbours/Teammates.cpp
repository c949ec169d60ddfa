#include "Backend/Domains/Teams/Neighbours/Teammates.h"

#include <algorithm>

#include "Backend/Calendar/CalendarRun.h"
#include "Backend/Domains/Players.h"
#include "Backend/Domains/TeamEvents/TeamEvents.h"
#include "Backend/Domains/Teams/Neighbours/TeamChatter.h"
#include "Backend/Domains/Teams/Neighbours/TeamDeeds.h"
#include "Backend/Domains/Teams/Neighbours/VillageTeams.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamMembership.h"
#include "Backend/Domains/Teams/TeamPasses.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/CloudFunctions.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace Teammates {
namespace {

constexpr std::int64_t Second = 1000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour;

// Per team and day. Many remarks are answered.
constexpr double Remarks = 8, LivesRequests = 5;
/// How often a neighbour plays.
constexpr double SittingsADay = 1.7;
// Deeds that are no functions of the back end.
constexpr const char *BuyPass = "buys the season's pass", *TurnPage = "the team event goes on";

std::string SubjectOf(const std::string& teamId) { return "team " + teamId; }

/// A team, and its neighbours who act.
class Company {
 public:
  Company(const Request& request, const Team& team)
      : _request(request), _team(team), _dice(Dice().For(team.id).For(request.now)) {
    for (const TeamMember& member : team.members) {
      if (auto neighbour = request.cloud.Village().Find(member.userId, request.now))
        _neighbours.push_back(*neighbour);
    }
  }

  const std::vector<Neighbour>& Neighbours() const { return _neighbours; }
  Dice& Chance() { return _dice; }

  /// Up to `count` neighbours, those seen in the last day first.
  std::vector<std::string> Some(std::size_t count, const std::string& butNot) {
    std::vector<std::pair<double, std::string>> others;
    for (const Neighbour& neighbour : _neighbours) {
      bool isAround = neighbour.LastSeen(_request.now) > _request.now - Day;
      if (neighbour.Id() != butNot) others.emplace_back(_dice.Share() - isAround, neighbour.Id());
    }
    std::ranges::sort(others);
    std::vector<std::string> some;
    for (std::size_t i = 0; i < std::min(count, others.size()); ++i)
      some.push_back(others[i].second);
    return some;
  }

  /// Plans a call between `soonest` and `latest` from now.
  void Plan(const std::string& userId, std::int64_t soonest, std::int64_t latest,
            FunctionCall call) {
    TeamDeeds::Plan(_request, _team.id,
                    {_request.now + _dice.Range(soonest, latest), userId, std::move(call)});
  }
  void PlanToSay(const std::string& userId, std::int64_t soonest, std::int64_t latest,
                 const std::string& text) {
    if (!text.empty()) Plan(userId, soonest, latest, {"teamSendMessage", {{"text", text}}});
  }

  TeamChatter Chatter() {
    return TeamChatter(_team.language, _dice.For("chatter"), [this](const std::string& text) {
      return _request.tables
          .First("SELECT MAX(time) FROM team_messages WHERE team = ? AND text = ?",
                 {_team.id, text})
          .ToLong();
    });
  }

 private:
  const Request& _request;
  const Team& _team;
  std::vector<Neighbour> _neighbours;
  Dice _dice;
};

bool IsNeighbour(const Request& request, const std::string& userId) {
  return request.cloud.Village().Find(userId, request.now).has_value();
}

std::string NameOf(const Request& request, const std::string& userId) {
  return Players::RecordOf(request, userId)["playerName"].ToText();
}

Request As(const Request& request, const std::string& userId, std::int64_t time) {
  return {request.cloud, request.tables, userId, time, {}};
}

// What neighbours do of their own accord.

/// The speaker writes a remark, and up to two others answer it.
void Talk(Company& company, const std::string& speaker) {
  TeamChatter::Remark remark = company.Chatter().Start();
  company.PlanToSay(speaker, 0, Second, remark.text);
  std::size_t count = std::min<std::size_t>(company.Chance().Range(0, 3), remark.answers.size());
  for (const std::string& other : company.Some(count, speaker)) {
    company.PlanToSay(other, Minute, 12 * Minute, remark.answers.back());
    remark.answers.pop_back();
  }
}

/// How many new members a team wants per day.
double NewcomersADay(const Team& team) {
  constexpr int Small = 10, Middling = 18, Large = 25;
  int members = static_cast<int>(team.members.size());
  return members < Small ? 4 : members < Middling ? 1 : members < Large ? 0.2 : 0;
}

void BringFriend(const Request& request, const Team& team, Company& company, std::int64_t soonest,
                 std::int64_t latest) {
  constexpr std::size_t MostWaiting = 3;
  if (TeamTables::Applicants(request, team.id).size() >= MostWaiting) return;
  std::vector<std::string> loners = VillageTeams::Loners(request, team.minLevel);
  if (loners.empty()) return;
  company.Plan(loners[company.Chance().Range(0, std::ssize(loners))], soonest, latest,
               {"teamJoinRequest", {{"teamId", team.id}}});
}

/// `share` is this sitting's part of all sittings that the team has on a day.
void Play(const Request& request, const Team& team, const Sitting& sitting, double share) {
  Dice dice = sitting.dice.For("team");
  bool talks = dice.Share() < Remarks * share;
  bool asksForLives = dice.Share() < LivesRequests * share;
  bool bringsFriend = dice.Share() < NewcomersADay(team) * share;
  if (!talks && !asksForLives && !bringsFriend) return;
  const Request then = As(request, sitting.userId, sitting.time);
  Company company(then, team);
  if (talks) Talk(company, sitting.userId);
  if (asksForLives) company.Plan(sitting.userId, 0, Minute, {"teamRequestLives"});
  if (bringsFriend) BringFriend(then, team, company, 0, Minute);
}

/// One or two neighbours buy the pass of each season that a real player spends with them.
void PlanPasses(const Request& request, const Team& team) {
  Value arePlanned = request.tables.First("SELECT passes_until > ? FROM teams WHERE id = ?",
                                          {request.now, team.id});
  auto season = arePlanned.ToInt() ? std::nullopt : TeamPasses::Season(request);
  if (!season) return;
  request.tables.Run("UPDATE teams SET passes_until = ? WHERE id = ?", {season->end, team.id});
  Company company(request, team);
  std::int64_t latest = Day;
  for (const std::string& buyer : company.Some(company.Chance().Range(1, 3), "")) {
    company.Plan(buyer, 0, std::min(latest, season->end - request.now), {BuyPass});
    latest = 10 * Day;
  }
}

// Planned deeds.

/// Starts and ends events at their time, between the neighbours' deeds.
void KeepUpWithEvents(const Request& then, const std::string& teamId) {
  TeamEvents::KeepUp(then, *TeamTables::Find(then, teamId));
  TeamDeeds::Plan(then, teamId, {TeamEvents::NextTurn(then), "", {TurnPage}});
}

void Act(const Request& request, const std::string& teamId, const TeamDeeds::Deed& deed) {
  if (deed.call.Name == TurnPage)
    KeepUpWithEvents(As(request, "", deed.time), teamId);
  else if (deed.call.Name == BuyPass)
    TeamPasses::Announce(As(request, deed.userId, deed.time));
  else
    request.cloud.AnswerAs(deed.userId, deed.time, deed.call);
  request.tables.Run("UPDATE team_members SET last_deed = ? WHERE user = ? AND team = ?",
                     {deed.time, deed.userId, teamId});
}

void ActUntil(const Request& request, const std::string& teamId, std::int64_t time) {
  while (auto deed = TeamDeeds::TakeDue(request, teamId, time)) Act(request, teamId, *deed);
}

void PlanEvents(const Request& request, const std::string& teamId, std::int64_t time) {
  if (!TeamDeeds::IsPlanned(request, teamId, TurnPage))
    TeamDeeds::Plan(request, teamId, {time, "", {TurnPage}});
}

/// Makes up for the time since the last call, a week at most, and drops older deeds.
void LiveOn(const Request& request, const Team& team) {
  TeamDeeds::ForgetBefore(request, team.id, request.now - 7 * Day);
  PlanEvents(request, team.id, request.now);
  Company company(request, team);
  double share = 1 / (SittingsADay * std::max<double>(std::ssize(company.Neighbours()), 1));
  for (const Sitting& sitting :
       request.cloud.Village().CatchUp(SubjectOf(team.id), company.Neighbours(), request.now)) {
    ActUntil(request, team.id, sitting.time);
    Play(request, team, sitting, share);
  }
  ActUntil(request, team.id, request.now);
}

}  // namespace

void CatchUp(const Request& request) {
  std::vector<std::string> teams = TeamTables::Applications(request, request.userId);
  if (auto own = TeamTables::OfMember(request, request.userId)) {
    TeamMembership::DropAbsent(request, *own);
    if (auto stillOwn = TeamTables::OfMember(request, request.userId)) {
      PlanPasses(request, *stillOwn);
      teams.push_back(stillOwn->id);
    }
  }
  for (const std::string& teamId : teams) LiveOn(request, *TeamTables::Find(request, teamId));
}

void WakeUp(const Request& request, const std::string& teamId) {
  if (IsNeighbour(request, request.userId)) return;
  constexpr std::int64_t Past = 2 * Day;
  request.cloud.Village().CatchUp(SubjectOf(teamId), {}, request.now - Past);
  PlanEvents(request, teamId, request.now - Past);
  LiveOn(request, *TeamTables::Find(request, teamId));
}

void Forget(const Request& request, const std::string& teamId) {
  request.cloud.Village().Forget(SubjectOf(teamId));
}

void OnRun(const Request& request, const CalendarRun& run) {
  if (TeamEvents::Concerns(run)) TeamDeeds::Hasten(request, TurnPage, run.end);
}

// How neighbours react to others.

void OnFounded(const Request& request, const Team& team) {
  Company company(request, team);
  constexpr std::int64_t Arrivals[] = {Minute, 3 * Minute, 10 * Minute, 40 * Minute, 3 * Hour};
  for (std::int64_t arrival : Arrivals) BringFriend(request, team, company, arrival / 2, arrival);
}

/// Real leaders answer applications themselves.
void OnApplied(const Request& request, const Team& team) {
  if (!IsNeighbour(request, team.LeaderId())) return;
  Company(request, team)
      .Plan(team.LeaderId(), Minute, 4 * Minute,
            {"teamJoinResponse",
             {{"teamId", team.id}, {"targetUserId", request.userId}, {"acceptJoinRequest", true}}});
}

void OnJoined(const Request& request, const Team& team, const std::string& newcomer) {
  if (IsNeighbour(request, newcomer))
    TeamEvents::OnNeighbourJoined(request, *TeamTables::Find(request, team.id), newcomer);
  else
    PlanPasses(request, team);
  Company company(request, team);
  std::size_t greetings =
      IsNeighbour(request, newcomer) ? company.Chance().Range(0, 2) : company.Chance().Range(1, 4);
  std::int64_t soonest = 15 * Second, latest = 50 * Second;
  for (const std::string& member : company.Some(greetings, newcomer)) {
    company.PlanToSay(member, soonest, latest, company.Chatter().Greet(NameOf(request, newcomer)));
    soonest = latest;
    latest *= 4;
  }
}

void OnMessage(const Request& request, const Team& team, const std::string& text) {
  bool isAnswered =
      TeamDeeds::IsPlanned(request, team.id, "teamSendMessage", request.now + 2 * Minute);
  if (isAnswered || IsNeighbour(request, request.userId)) return;
  Company company(request, team);
  for (const std::string& member : company.Some(1, request.userId))
    company.PlanToSay(member, 12 * Second, 45 * Second,
                      company.Chatter().Answer(text, NameOf(request, request.userId)));
}

/// A real player gets all lives within the hour. Of each other's requests, neighbours leave some
/// for the player to answer.
void OnLivesRequested(const Request& request, const Team& team) {
  Company company(request, team);
  bool isForNeighbour = IsNeighbour(request, request.userId);
  std::size_t most = TeamLimits::Read(request.tables).MaxLivesPerRequest;
  std::size_t count = isForNeighbour ? company.Chance().Range(0, most) : most;
  std::int64_t gap = (isForNeighbour ? 3 * Hour : Hour) / static_cast<std::int64_t>(count + 1);
  std::int64_t soonest = 0;
  for (const std::string& giver : company.Some(count, request.userId)) {
    company.Plan(giver, soonest, soonest + gap,
                 {"teamSendLife", {{"targetUserId", request.userId}}});
    soonest += gap;
  }
}

void OnLifeSent(const Request& request, const Team& team, const std::string& receiver) {
  if (IsNeighbour(request, request.userId) || !IsNeighbour(request, receiver)) return;
  Company company(request, team);
  if (company.Chance().Share() < 0.5)
    company.PlanToSay(receiver, 20 * Second, 3 * Minute,
                      company.Chatter().Thank(NameOf(request, request.userId)));
}

}  // namespace Teammates
