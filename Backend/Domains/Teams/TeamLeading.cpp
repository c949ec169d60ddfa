#include "Backend/Domains/Teams/TeamLeading.h"

#include <algorithm>

#include <glib.h>

#include "Backend/Domains/PushTokens.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamLimits.h"
#include "Backend/Domains/Teams/TeamMembership.h"
#include "Backend/Domains/Teams/TeamReplies.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Server/Arguments.h"
#include "Backend/SignIn/Accounts.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Content/Languages/GameLanguage.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"

namespace TeamLeading {
namespace {

constexpr int LongestName = 24, LongestDescription = 140, LongestPoke = 300;  // letters
constexpr int Symbols = 20, HighestMinLevel = 100'000;
constexpr std::int64_t PokeGapMs = TimeSpan::Hours(8).milliseconds;

void RefuseUnless(bool isRight, StatusCode status = StatusCode::InvalidArgument) {
  if (!isRight) throw Refusal{status};
}

// What a team says of itself.

/// Text for others must be decent, in letters that the game lets players type.
bool IsFit(const std::string& text, int longest) {
  return InputValidationUtils::ValidateInpupt(text, true) == InputValidationResult::Pass &&
         g_utf8_strlen(text.c_str(), -1) <= longest;
}

bool IsSymbol(const std::string& symbolId) {
  for (int i = 0; i < Symbols; ++i) {
    if (symbolId == Format("{0}{1}", Constants::TeamBadge, i)) return true;
  }
  return false;
}

void Check(const Request& request, const Team& team) {
  RefuseUnless(IsFit(team.name, LongestName));
  RefuseUnless(g_utf8_strlen(team.name.c_str(), -1) >=
               TeamLimits::Read(request.tables).MinSearchTermLength);
  RefuseUnless(InputValidationUtils::Trim(team.description).empty() ||
               IsFit(team.description, LongestDescription));
  RefuseUnless(IsSymbol(team.symbolId));
  RefuseUnless(GameLanguage::WithCode(team.language).code == team.language);
  RefuseUnless(0 <= team.minLevel && team.minLevel <= HighestMinLevel);
}

Value Create(const Request& request) {
  const Arguments arguments(request);
  if (TeamTables::OfMember(request, request.userId)) throw Refusal::WithCode("user_has_team");
  Team team{.id = RandomId(16),
            .searchId = RandomId(7),
            .name = arguments.Text("name"),
            .description = arguments.TextIfAny("description").value_or(""),
            .symbolId = arguments.Text("symbolId"),
            .language = arguments.Text("language"),
            .isPrivate = arguments.Flag("requiresJoinApproval"),
            .minLevel = arguments.Number("minLevel"),
            .members = {}};
  Check(request, team);
  TeamMembership::Found(request, team);
  return TeamReplies::OwnTeam(request);
}

/// Unblocks all who are not in the list. It cannot block anybody.
void Unblock(const Request& request, const Team& team,
             const std::vector<std::string>& stillBlocked) {
  for (const std::string& userId : TeamTables::Blocked(request, team.id)) {
    if (std::ranges::count(stillBlocked, userId) == 0)
      TeamTables::Unblock(request, team.id, userId);
  }
}

Team TeamOfLeader(const Request& request) {
  Team team = TeamTables::OfCaller(request);
  RefuseUnless(Arguments(request).Text("teamId") == team.id && team.LeaderId() == request.userId,
               StatusCode::PermissionDenied);
  return team;
}

Value Update(const Request& request) {
  const Arguments arguments(request);
  Team team = TeamOfLeader(request);
  auto update = [](auto& member, const auto& value) {
    if (value) member = *value;
  };
  update(team.name, arguments.TextIfAny("name"));
  update(team.description, arguments.TextIfAny("description"));
  update(team.language, arguments.TextIfAny("language"));
  update(team.symbolId, arguments.TextIfAny("symbolId"));
  update(team.isPrivate, arguments.FlagIfAny("requiresJoinApproval"));
  if (arguments.NumberIfAny("minLevel")) team.minLevel = arguments.Number("minLevel");
  Check(request, team);
  TeamTables::Update(request, team);
  if (auto blocked = arguments.TextsIfAny("blockedUsers")) Unblock(request, team, *blocked);
  return TeamReplies::OwnTeam(request);
}

// What leaders do to others.

/// The caller's team and the member whom the call names. Refuses what the caller may not do to
/// them.
std::pair<Team, TeamMember> TargetOf(const Request& request, TeamAction action) {
  Team team = TeamTables::OfCaller(request);
  const TeamMember* target = team.Find(Arguments(request).Text("targetUserId"));
  RefuseUnless(target, StatusCode::NotFound);
  RefuseUnless(target->userId != request.userId &&
                   Team::IsAllowed(action, team.Find(request.userId)->rank, target->rank),
               StatusCode::PermissionDenied);
  return {team, *target};
}

/// Like `TargetOf`, for functions that name the team too.
std::pair<Team, TeamMember> TargetInTeam(const Request& request, TeamAction action) {
  auto [team, target] = TargetOf(request, action);
  RefuseUnless(Arguments(request).Text("teamId") == team.id, StatusCode::PermissionDenied);
  return {team, target};
}

void SetRank(const Request& request, TeamMember member, TeamRank rank) {
  member.rank = rank;
  TeamTables::UpdateMember(request, member);
}

Value Promote(const Request& request) {
  auto [team, target] = TargetInTeam(request, TeamAction::Promote);
  SetRank(request, target, TeamRank::CoLeader);
  TeamChat::AddChange(request, team.id, "PLAYER_PROMOTED", target.userId, request.userId);
  return TeamReplies::OwnTeam(request);
}

Value Demote(const Request& request) {
  auto [team, target] = TargetInTeam(request, TeamAction::Demote);
  SetRank(request, target, TeamRank::Member);
  TeamChat::AddChange(request, team.id, "PLAYER_DEMOTED", target.userId, request.userId);
  return TeamReplies::OwnTeam(request);
}

Value TransferLeadership(const Request& request) {
  auto [team, target] = TargetInTeam(request, TeamAction::MakeLeader);
  SetRank(request, *team.Find(request.userId), TeamRank::CoLeader);
  SetRank(request, target, TeamRank::Leader);
  TeamChat::AddChange(request, team.id, "LEADERSHIP_TRANSFERRED", target.userId, request.userId);
  return TeamReplies::OwnTeam(request);
}

Value Kick(const Request& request) {
  auto [team, target] = TargetInTeam(request, TeamAction::Kick);
  TeamTables::Block(request, team.id, target.userId);
  TeamMembership::Leave(request, target.userId, "PLAYER_KICKED", request.userId);
  return TeamReplies::OwnTeam(request);
}

Value SendPoke(const Request& request) {
  auto [team, target] = TargetOf(request, TeamAction::Poke);
  RefuseUnless(target.nextPoke <= request.now, StatusCode::FailedPrecondition);
  const Value payload = request.data["messagePayload"];
  std::string title = Arguments(request.With(payload)).TextIfAny("title").value_or("");
  std::string body = Arguments(request.With(payload)).Text("body");
  RefuseUnless(std::ssize(title) + std::ssize(body) <= LongestPoke);
  target.nextPoke = request.now + PokeGapMs;
  TeamTables::UpdateMember(request, target);
  PushTokens::Send(request.tables, target.userId, {{"title", title}, {"body", body}});
  return TeamReplies::OwnTeam(request);
}

}  // namespace

std::map<std::string, Domain::Function> Functions() {
  return {{"teamCreate", Create},
          {"teamUpdate", Update},
          {"teamPromote", Promote},
          {"teamDemote", Demote},
          {"teamTransferLeadership", TransferLeadership},
          {"teamKick", Kick},
          {"teamSendPoke", SendPoke}};
}

}  // namespace TeamLeading
