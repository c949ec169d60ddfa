#include "Backend/Domains/Teams/TeamPasses.h"

#include "Backend/Calendar/Calendar.h"
#include "Backend/Domains/Teams/TeamChat.h"
#include "Backend/Domains/Teams/TeamTables.h"
#include "Backend/Server/CloudFunctions.h"

namespace TeamPasses {

namespace {

constexpr const char* Family = "bakingPassEventConfig";

}  // namespace

std::optional<CalendarRun> Season(const Request& request) {
  for (const CalendarRun& run : request.cloud.Schedule().Between(request.now, request.now)) {
    if (run.Family() == Family) return run;
  }
  return std::nullopt;
}

void MoveEnd(const Request& request, const CalendarRun& run) {
  if (run.Family() != Family) return;
  request.tables.Run(
      "UPDATE team_members SET pass_end = ? WHERE user IN "
      "(SELECT user FROM team_passes WHERE season = ?)",
      {run.end, run.Id()});
  request.tables.Run(
      "UPDATE team_messages SET listed_until = ? "
      "WHERE type = 'PLAYER_BOUGHT_BAKING_PASS' AND listed_until > ?",
      {run.end, request.now});
  request.tables.Run("UPDATE teams SET passes_until = ? WHERE passes_until > ?",
                     {run.end, request.now});
}

void OnSync(const Request& request) {
  if (request.data["PremiumBakingPassExpirationTimeMs"].ToLong() > request.now) Announce(request);
}

void Announce(const Request& request) {
  auto team = TeamTables::OfMember(request, request.userId);
  auto season = Season(request);
  if (!team || !season) return;
  auto isNews = request.tables.Run(
      "INSERT INTO team_passes VALUES (?1, ?2) ON CONFLICT (user) DO UPDATE SET season = ?2 "
      "WHERE season != ?2 RETURNING user",
      {request.userId, season->Id()});
  if (isNews.empty()) return;
  TeamMember buyer = *team->Find(request.userId);
  buyer.passEnd = season->end;
  TeamTables::UpdateMember(request, buyer);
  // The game gives this present once per season, so the message is not listed in the next one.
  TeamChat::Add(request, team->id,
                {.type = "PLAYER_BOUGHT_BAKING_PASS",
                 .userId = request.userId,
                 .text = "",
                 .listedUntil = season->end});
}

}  // namespace TeamPasses
