// Reads the records of teams from replies.

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"

TeamErrorCode TeamManager::ParseErrorCodes(const ValueMap& reply) {
  using enum TeamErrorCode;
  static constexpr std::pair<std::string_view, TeamErrorCode> Codes[] = {
      {"already_claimed", TaskAlreadyClaimed},
      {"task_expired", TaskIsExpired},
      {"user_no_team", UserNoTeam},
      {"user_has_team", UserHasTeam},
      {"user_has_other_team", UserHasOtherTeam},
      {"user_max_pending", UserMaxPending},
      {"team_max_pending", TeamMaxPending},
      {"duplicate_request", DuplicateRequest},
      {"team_full", TeamFull},
      {"team_not_found", TeamNotFound},
      {"user_too_low_level", LowLevel},
      {"user_blocked", UserBlocked},
      {"invite_not_found", InviteNotFound},
      {"not_allowed", NotAllowed},
      {"no_team_available", NoTeamAvailable},
  };
  const Value* value = reply.Find("errorCode");
  if (!value) return NoError;
  const std::string text = value->IsText() ? value->ToText() : "";
  for (const auto& [name, code] : Codes) {
    if (text == name) return code;
  }
  DebugLog::LogError("[TeamManager] ParseErrorCodes errorCode: " + text);
  return Invalid;
}

bool TeamManager::TryHandleTeamError(TeamErrorCode code) {
  using enum TeamErrorCode;
  bool isShown = code == Invalid || (code >= UserNoTeam && code <= NoQuestsOrEnergyRemaining);
  if (code == UserHasTeam) GetTeamData();
  if (isShown) DisplaySystemError(code);
  return isShown;
}

void TeamManager::DisplaySystemError(TeamErrorCode code) {
  GuildSystemMessageEvent::Show("Msg_Team_Event_Task_Error_" + ToText(code));
}

TeamErrorCode TeamManager::ParseTeamData(const ValueMap& reply, bool forceReset, double askedAt) {
  using enum TeamErrorCode;
  if (askedAt < _teamToldAt) return NoError;
  const std::string formerTeam = _teamId;
  TeamErrorCode code = ParseErrorCodes(reply);
  // Other refusals tell nothing of the team, which a look under way still does.
  if (code == NoError || (forceReset && code == UserNoTeam)) {
    _isTeamTold = true;
    _teamToldAt = askedAt;
    if (forceReset) {
      _teamData = nullptr;
      _teamId.clear();
    }
  }
  if (TryHandleTeamError(code)) return code;
  if (reply.Find("teamId"))
    _teamData = std::make_shared<::TeamData>(DataConverter::ToObject<::TeamData>(reply));
  _teamId = _teamData ? _teamData->TeamId : "";
  // The player may have changed teams on another device.
  bool isOut = !formerTeam.empty() && formerTeam != _teamId;
  if (isOut || !HasTeam()) DropTeam(isOut);
  if (_teamData && !_teamMessageData) GetTeamMessages();
  Events::Raise(TeamDataUpdate{.TeamData = _teamData});
  return code;
}

/// Forgets a team that the player has left or was removed from.
void TeamManager::DropTeam(bool isNews) {
  _teamMessageData = nullptr;
  PlayerKeyValue::SetIntValue(PlayerKeyValue::Key::UnseenChatMessageCount, 0);
  // Dated like the reply that told of it: the start's reply also brings the new team's event, and a
  // newer one has brought it already.
  ParseTeamEventData({}, HasTeam() ? _teamToldAt : std::max(_teamToldAt, _eventToldAt));
  if (PlayerPersistenceManager::IsPlayerLoaded()) {
    PlayerRecord().PlayerInviteCode.reset();
    ThePlayer().PlayerSessionData().HasNewTeamMessage = false;
  }
  if (isNews) Events::Raise(UserTeamLeaveEvent{});
}
