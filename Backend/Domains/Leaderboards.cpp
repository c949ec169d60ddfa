#include "Backend/Domains/Leaderboards.h"

#include "Backend/Calendar/Calendar.h"
#include "Backend/Server/CloudFunctions.h"

namespace Leaderboards {
namespace {

const Competition* CompetitionOf(const CloudFunctions& cloud, const std::string& family) {
  for (const Domain& domain : cloud.Domains()) {
    auto found = domain.competitions.find(family);
    if (found != domain.competitions.end()) return &found->second;
  }
  return nullptr;
}

/// `eventKey` is the key of the event's id in the call's data.
Domain::Function Ask(Competition::Function Competition::* question, const char* eventKey) {
  return [=](const Request& request) {
    auto run = request.cloud.Schedule().Find(request.data[eventKey].ToText());
    const Competition* competition = run ? CompetitionOf(request.cloud, run->Family()) : nullptr;
    if (!competition || !(competition->*question)) throw Refusal{StatusCode::NotFound};
    return (competition->*question)(request, *run);
  };
}

}  // namespace

Domain Describe() {
  return {
      .name = "leaderboards",
      .functions = {{"getEventPartitionId", Ask(&Competition::getPartitionId, "eventId")},
                    {"postLeaderboardScore", Ask(&Competition::postScore, "eventId")},
                    {"GET_LEADERBOARD", Ask(&Competition::getLeaderboard, "EVENT_ID")}},
  };
}

}  // namespace Leaderboards
