#include "Scripts/Teams/Chat/Entries/Teammate.h"

#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Screens/GuildAboutPlayerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

const TeamMemberProfile* Teammate::Find(const std::string& userId) {
  const auto& team = TeamManager::Instance().TeamData();
  return team ? team->FindMember(userId) : nullptr;
}

void Teammate::OpenProfile(const std::string& userId) {
  if (const TeamMemberProfile* member = Find(userId))
    ShowPopup<GuildAboutPlayerPopupController>(userId, *member, false);
  else
    GuildSystemMessageEvent::Show("Msg_Teammate_Not_Found");
}
