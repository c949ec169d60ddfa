#include "Scripts/Teams/Screens/GuildTeamInfoPanel.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Markup.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Teams/Kit/TeamSymbol.h"
#include "Scripts/Teams/Records/TeamInfo.h"
#include "Scripts/Teams/Search/GuildTeamsLanguageHelper.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildTeamInfoPanel)

void GuildTeamInfoPanel::Init(const TeamInfo& team) {
  TeamSymbol::Show(_symbol, team.SymbolId);
  _name->SetText(PlayerUtils::NameInText(team.Name));
  _id->SetText(Localize("Guild_Info_Id") + Literally(team.SearchId));
  _description->SetText(Literally(team.Description));
  _memberCount->SetText(Format("{0}/{1}", team.MemberCount, team.MaxMemberCount));
  _tier->SetText(Localize(Format("GUILD_TIER_SHORT_{0}", team.Tier)));
  _type->SetText(Localize(team.RequiresJoinApproval ? "Guild_Type_Closed" : "Guild_Type_Open"));
  _score->SetText(ToText(team.EventScore));
  _requiredLevel->SetText(ToText(team.MinLevel));
  _helps->SetText(ToText(team.LivesSentCount));
  _language->SetText(Localize(GuildTeamsLanguageHelper::GetLanguageLocalizedKey(team.Language)));
  _rank->SetText(ToText(team.LatestGlobalEventRank));
  for (const Ref<Text>& each : {_rank, _rankLabel})
    each->Object()->SetActive(team.LatestGlobalEventRank != 0);
  ComponentController::Init();
}
