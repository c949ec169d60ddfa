#include "Scripts/Teams/Records/TeamRequests.h"

bool CreateTeamRequest::IsValid() const {
  return !TeamName.empty() && !SymbolId.empty() && !Language.empty() && RequiresJoinApproval &&
         MinLevel;
}

bool UpdateTeamRequest::IsValid() const {
  bool hasText = !Name.empty() || !Language.empty() || !SymbolId.empty();
  return hasText || Description || RequiresJoinApproval || MinLevel || BlockedUsers;
}
