#include "Scripts/Teams/Kit/TeamJoinButton.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(TeamJoinButton)

void TeamJoinButton::Show(const TeamInfo& team) {
  bool isPending =
      team.RequiresJoinApproval && TeamManager::Instance().IsJoinRequestPending(team.TeamId);
  bool isLevelReached = ThePlayer().HasPlayerCompletedLevel(team.MinLevel);
  bool canJoin = !team.IsFull && !isPending && isLevelReached;
  _button->SetInteractable(canJoin);
  _grey->SetActive(!canJoin);
  if (team.IsFull)
    _label->SetText(Localize("Full"));
  else if (isPending)
    _label->SetText(Localize("Btn_Pending"));
}
