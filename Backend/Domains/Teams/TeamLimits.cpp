#include "Backend/Domains/Teams/TeamLimits.h"

#include "Backend/Server/Database.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentForm.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"

static const ContentForm<TeamLimits> teamConfigForm("remote/teamConfig");

TeamLimits TeamLimits::Read(Database& tables) {
  Value set = tables.First("SELECT value FROM remote_values WHERE key = 'teamConfig'");
  return ToRecord<TeamLimits>(set.IsNone()
                                  ? Shipped::Keep("Data", "remoteConfigDefaults")["teamConfig"]
                                  : ParseJson(set.ToText()));
}
