#include "Backend/LocalBackend.h"
#include "Engine/Data/Json.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Screens/GuildInformationPopupController.h"
#include "Scripts/Teams/Screens/GuildTeamSmallMessagePopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

/// Another player, somewhere else.
class Stranger {
 public:
  Stranger(std::string name, int level) : _name(std::move(name)) {
    LocalBackend::Instance().Users().LogIn(_name);
    Call("dataSync",
         {{"PLAYER_DATA", WriteJson(ValueMap{{"playerName", _name}, {"maxLevelId", level}})}});
  }
  Value Call(const std::string& function, ValueMap data) const {
    return LocalBackend::Instance()
        .Cloud()
        .Answer({function, std::move(data)}, LocalBackend::Instance().Users().IssueToken(_name))
        .Data;
  }

 private:
  std::string _name;
};

/// Founds a team, and gives the player the link into it.
void Invite(Visit&, Arguments words) {
  Stranger friendly(words[0].text, 150);
  std::string team = friendly
                         .Call("teamCreate", {{"name", words[1].text},
                                              {"symbolId", "TEAM_BADGE_11"},
                                              {"language", "en"},
                                              {"requiresJoinApproval", true},
                                              {"minLevel", words[2].Whole()}})["teamId"]
                         .ToText();
  TeamManager::Instance().OnTeamInviteDeepLinkReceived(
      {friendly.Call("teamCreateInvite", {{"teamId", team}})["inviteCode"].ToText()});
}

void Apply(Visit&, Arguments words) {
  Stranger(words[0].text, 150)
      .Call("teamJoinRequest", {{"teamId", TeamManager::Instance().TeamId()}});
}

/// A leading teammate calls a function on the player.
void TreatPlayer(Visit&, Arguments words) {
  Stranger(words[0].text, 150)
      .Call(words[1].text, {{"teamId", TeamManager::Instance().TeamId()},
                            {"targetUserId", AuthManager::Instance().UserId()}});
}

const Words teamScreenWords(
    "Teams and other players",
    {
        {"invited by NAME TEAM LEVEL", "into their private team, by a link", Invite},
        {"applicant NAME", "asks to join the player's team", Apply},
        {"leader NAME FUNCTION", "does that to the player: leader Mia teamKick", TreatPlayer},
        {"open team-help PAGE", "",
         [](Visit& v, Arguments a) {
           Open<GuildInformationPopupController>(v)->Init(
               a[0].As<GuildInformationPopupController::InfoPage>());
         }},
        {"open team-message TYPE", "what has come of an invite",
         [](Visit& v, Arguments a) {
           Open<GuildTeamSmallMessagePopupController>(v)->Init(
               a[0].As<GuildTeamSmallMessagePopupController::DisplayType>());
         }},
    });

}  // namespace
