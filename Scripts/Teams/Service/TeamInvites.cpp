// The team service's operations on invites, whose codes let others into a team.

#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Teams/Screens/TeamCommands.h"
#include "Scripts/Teams/Service/TeamManager.h"

void TeamManager::CreateTeamInvite(const CreateInviteRequest& request, Callback callback) {
  std::string refusal = RefusalOf(request, "CreateTeamInvite");
  if (refusal.empty() && _teamData->RequiresJoinApproval && !IsTeamLeader())
    refusal = "[TeamManager] CreateTeamInvite Only the team leader can invite to a private team.";
  Run({.label = "CreateTeamInvite",
       .refusal = refusal,
       .send =
           [team = request.TeamId](Completion<TransactionResult> reply) {
             PlayerTransactionManager::TeamCreateInvite(team, reply);
           },
       .onReply = [](const ValueMap& reply) -> TeamAnswer {
         const Value* code = reply.Find("inviteCode");
         if (!code || code->ToText().empty()) return {};
         PlayerRecord().PlayerInviteCode = code->ToText();
         return {.Success = true};
       }},
      callback);
}

void TeamManager::GetTeamInviteData(const TeamInviteDataRequest& request, Callback callback) {
  Run({.label = "GetTeamInviteData",
       .refusal = RefusalOf(request, "GetTeamInviteData"),
       .send =
           [code = request.InviteCode](Completion<TransactionResult> reply) {
             PlayerRecord().TeamInviteeCode = code;
             PlayerTransactionManager::TeamGetInviteData(code, reply);
           },
       .onReply = [this, code = request.InviteCode](const ValueMap& reply) -> TeamAnswer {
         TeamErrorCode error = ParseErrorCodes(reply);
         TryHandleTeamError(error);
         if (error == TeamErrorCode::InviteNotFound || error == TeamErrorCode::UserBlocked) {
           ClearInvite(code);
           CommandQueue::Instance().AddCommand(TeamCommands::TellOfVoidInvite(error), true,
                                               CommandQueue::ExclusivityType::KeepNewOnly);
         }
         auto invite =
             std::make_shared<TeamInviteData>(DataConverter::ToObject<TeamInviteData>(reply));
         if (error != TeamErrorCode::NoError || invite->Team.TeamId.empty())
           return {.Error = error};
         invite->InviteCode = code;
         // Else the player has followed another link meanwhile.
         if (PlayerRecord().TeamInviteeCode == code) _teamInviteeData = std::move(invite);
         return {.Success = true};
       }},
      callback);
}

void TeamManager::ClearInvite(Text code) {
  if (PlayerRecord().TeamInviteeCode == code) PlayerRecord().TeamInviteeCode.reset();
  if (_linkedInviteCode == code) _linkedInviteCode.clear();
  if (_teamInviteeData && _teamInviteeData->InviteCode == code) _teamInviteeData = nullptr;
}

void TeamManager::OnTeamInviteDeepLinkReceived(const std::vector<std::string>& args) {
  if (args.empty() || args[0].empty()) return;
  _linkedInviteCode = args[0];
  if (PlayerPersistenceManager::IsPlayerLoaded()) return FinishLoadingTeamInviteDeepLink(args[0]);
  Events::AddListener(this, &TeamManager::OnPlayerDataLoaded);
}

void TeamManager::OnPlayerDataLoaded(const PlayerDataLoadedEvent&) {
  Events::RemoveListener(this, &TeamManager::OnPlayerDataLoaded);
  FinishLoadingTeamInviteDeepLink(_linkedInviteCode);
}

void TeamManager::FinishLoadingTeamInviteDeepLink(std::string inviteCode) {
  _linkFollowedAt = Clock::SinceStart();
  PlayerRecord().TeamInviteeCode = inviteCode;
  GetTeamInviteData(TeamInviteDataRequest(inviteCode), [=, this](bool isKnown) {
    if (!isKnown)
      return DebugLog::LogError("Unable to get team invite data for invite code " + inviteCode +
                                ".");
    if (!IsInviteHeld(inviteCode)) return;
    GetTeamDataById(_teamInviteeData->Team.TeamId, [this](bool isThere) {
      if (isThere) OfferLinkedInvite();
    });
  });
}

/// An invite is void if its sender has left the team.
void TeamManager::OfferLinkedInvite() {
  if (!_teamInviteeData || !_otherTeamData ||
      _otherTeamData->TeamId != _teamInviteeData->Team.TeamId)
    return;
  const std::string& inviter = _teamInviteeData->Sender.Id;
  if (!inviter.empty() && !_otherTeamData->FindMember(inviter))
    return ClearInvite(_teamInviteeData->InviteCode);
  OfferInvite();
}

bool TeamManager::IsInviteHeld(Text code) const {
  return _teamInviteeData && _teamInviteeData->InviteCode == code;
}

/// Whether the invite was offered since the player followed its link, and since the game started.
bool TeamManager::IsInviteOffered(Text code) const {
  double wantedSince = std::max(_linkFollowedAt, GameManager::Instance()->LastStartupTime());
  return _offeredInviteCode == code && _inviteOfferedAt >= wantedSince;
}

/// A link followed on the title screen, or as the game comes back after a night, is also found by
/// the start. The first of both to be answered offers the invite.
void TeamManager::OfferInvite() {
  if (IsInviteOffered(_teamInviteeData->InviteCode)) return;
  _offeredInviteCode = _teamInviteeData->InviteCode;
  _inviteOfferedAt = Clock::SinceStart();
  CommandQueue::Instance().AddCommand(TeamCommands::OpenGuildInvite(_teamInviteeData), false,
                                      CommandQueue::ExclusivityType::KeepNewOnly);
  CommandQueueHelpers::RunIfIdle();  // the reply can be late
}

void TeamManager::TryInitInviteRequests() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  std::string code = PlayerRecord().TeamInviteeCode.value_or("");
  if (code.empty()) return;
  GetTeamInviteData(TeamInviteDataRequest(code), [=, this](bool isKnown) {
    if (!isKnown)
      return DebugLog::LogError("Unable to get team invite data for invite code " + code + ".");
    if (IsInviteHeld(code)) OfferInvite();
  });
}

/// Called when the connection returns, without which no invite can be fetched.
void TeamManager::RetryInvite() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  std::string code = PlayerRecord().TeamInviteeCode.value_or("");
  if (!code.empty() && !IsInviteOffered(code)) FinishLoadingTeamInviteDeepLink(code);
}
