#include "Backend/Domains/Teams/TeamLives.h"

#include <algorithm>

#include "Backend/Domains/Mail.h"
#include "Backend/Domains/Players.h"
#include "Backend/Domains/Teams/Neighbours/Teammates.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Neighbours/Neighbours.h"
#include "Backend/Server/Arguments.h"
#include "Backend/Server/CloudFunctions.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace TeamLives {
namespace {

/// Requests from before this time are over.
std::int64_t Oldest(const Request& request) {
  return request.now - TeamLimits::Read(request.tables).LifeRequestMs();
}

Value RequestLives(const Request& request) {
  Team team = TeamTables::OfCaller(request);
  Value last =
      request.tables.First("SELECT time FROM team_life_requests WHERE user = ?", {request.userId});
  // Uses the clock, because neighbours also ask in the past.
  std::int64_t clock = Clock::Utc();
  if (LastDone(last.ToLong(), clock) > Oldest(request))
    throw Refusal{StatusCode::FailedPrecondition};
  // If the clock was ahead, the team's times can be years off, but the next request must not wait
  // for them.
  std::int64_t time = LastDone(TeamTables::NextTime(request, team.id), clock);
  request.tables.Run("INSERT OR REPLACE INTO team_life_requests VALUES (?, ?, ?)",
                     {request.userId, team.id, std::max(time, request.now)});
  request.tables.Run("DELETE FROM team_lives WHERE user = ?", {request.userId});
  Teammates::OnLivesRequested(request, team);
  return TeamChat::Newest(request, team);
}

/// Neighbours read no mail.
void SendLifeTo(const Request& request, const std::string& userId) {
  if (request.cloud.Village().Find(userId, request.now)) return;
  const Value giver = Players::RecordOf(request, request.userId);
  InGameMessage mail;
  mail.Type = InGameMessageType::TeamLife;
  mail.From = request.userId;
  mail.Payload = ValueMap{{"Lives", 1}};
  mail.FacebookId = giver["FacebookId"].ToText();
  mail.PlayerIcon = giver["playerIcon"].ToInt();
  mail.PlayerIconId = giver["playerIconId"].ToText();
  mail.PlayerName = giver["playerName"].ToText();
  Mail::Send(request, userId, mail);
}

Value SendLife(const Request& request) {
  Team team = TeamTables::OfCaller(request);
  std::string receiver = Arguments(request).Text("targetUserId");
  const Value given = OpenRequests(request, team)[receiver]["received"];
  std::size_t most = TeamLimits::Read(request.tables).MaxLivesPerRequest;
  if (receiver == request.userId || !given.IsMap() || !given[request.userId].IsNone() ||
      given.Entries().Size() >= most)
    throw Refusal{StatusCode::FailedPrecondition};
  request.tables.Run("INSERT INTO team_lives VALUES (?, ?, ?)",
                     {receiver, request.userId, TeamTables::NextTime(request, team.id)});
  TeamMember giver = *team.Find(request.userId);
  ++giver.livesSent;
  TeamTables::UpdateMember(request, giver);
  SendLifeTo(request, receiver);
  Teammates::OnLifeSent(request, team, receiver);
  return TeamChat::Newest(request, team);
}

}  // namespace

std::map<std::string, Domain::Function> Functions() {
  return {{"teamRequestLives", RequestLives}, {"teamSendLife", SendLife}};
}

Value OpenRequests(const Request& request, const Team& team) {
  Value requests = ValueMap();
  const Database::Row open{team.id, Oldest(request)};
  for (const Database::Row& row : request.tables.Run(
           "SELECT user, time FROM team_life_requests WHERE team = ? AND time > ? ORDER BY time",
           open))
    requests[row[0].ToText()] = ValueMap{{"timestampMillis", row[1]}, {"received", ValueMap()}};
  for (const Database::Row& row : request.tables.Run(
           "SELECT user, giver, team_lives.time FROM team_lives JOIN team_life_requests "
           "USING (user) WHERE team = ? AND team_life_requests.time > ? ORDER BY team_lives.time",
           open))
    requests[row[0].ToText()]["received"][row[1].ToText()] = ValueMap{{"timestampMillis", row[2]}};
  return requests;
}

void CloseRequest(const Request& request, const std::string& userId) {
  request.tables.Run("UPDATE team_life_requests SET team = NULL WHERE user = ?", {userId});
}

}  // namespace TeamLives
