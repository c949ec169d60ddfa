#include "Scripts/Teams/Records/TeamRequests.h"

bool CreateTeamRequest::IsValid() const {
  return !TeamName.empty() && !SymbolId.empty() && !Language.empty() && RequiresJoinApproval &&
         MinLevel;
}

bool UpdateTeamRequest::IsValid() const {
  bool hasText = !Name.empty() || !Description.empty() || !Language.empty() || !SymbolId.empty();
  return hasText || RequiresJoinApproval || MinLevel || BlockedUsers;
}
