// Invitations and lives that travel through the social network.

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Mail/AcceptedIds.h"
#include "Scripts/Social/SocialManager.h"

namespace {

using Ids = std::vector<std::string>;

/// Names paid requests in the player's ledger.
constexpr const char* Paid = "AppRequests";

std::string JsonOf(const Ids& ids) { return WriteJson(Value::List(ids.begin(), ids.end())); }

bool WasSent(const SocialRequestResult& result) {
  if (result.Cancelled || !result.Error.empty()) return false;
  if (!result.ResultDictionary.Find("request")) {
    DebugLog::LogError("Missing request data");
    return false;
  }
  AnalyticsManager::RecordSocialEvent("fb_request_sent",
                                      {.socialRequestType = ToText(FacebookAppRequestType::Invite),
                                       .recipientsCount = static_cast<int>(result.To.size())});
  return true;
}

}  // namespace

// Received requests.

void SocialManager::RefreshFacebookRequests() {
  if (!FacebookData || !FacebookData->AppRequests) return;
  Requests.clear();
  for (const FacebookAppRequest& request : FacebookData->AppRequests->Data) {
    if (!request.IsBadRequest() && !Requests.contains(request.Id)) Requests[request.Id] = request;
  }
  if (PlayerPersistenceManager::IsPlayerLoaded()) ClaimUnanswered();
  AutoClaimInviteMessages();
  Events::Raise(SocialEvent{.EventType = SocialEvent::Type::Requests});
  AnalyticsManager::RecordSocialEvent("fb_mail_received",
                                      {.fbMailCount = static_cast<int>(Requests.size())});
}

void SocialManager::AutoClaimInviteMessages() {
  Ids invites;
  for (const auto& [id, request] : Requests) {
    if (request.RequestData()->Type == FacebookAppRequestType::Invite) invites.push_back(id);
  }
  if (invites.empty()) return;
  PlayerTransactionManager::ClaimFacebookRequests(
      JsonOf(invites), [self = Ref(this)](const TransactionResult& result) {
        if (!result.Success)
          return DebugLog::LogError("[SocialManager] Failed to auto claim invites");
        if (self) self->RemoveRequests(AcceptedIds(result));
      });
}

void SocialManager::ClaimFacebookRequests(const Ids& requestIds,
                                          Completion<TransactionResult> onResult) {
  Ids known;
  std::ranges::copy_if(requestIds, std::back_inserter(known),
                       [this](const std::string& id) { return Requests.contains(id); });
  if (known.empty()) {
    DebugLog::LogError(
        Format("[SocialManager] App requests not found to claim: {0}", requestIds.size()));
    return onResult({});
  }
  std::vector<FacebookAppRequest> claimed;
  for (const std::string& id : known) claimed.push_back(Requests.at(id));
  _claimsUnderWay.Begin(claimed);
  PlayerTransactionManager::ClaimFacebookRequests(
      JsonOf(known), [self = Ref(this), user = AuthManager::Instance().UserId(), onResult, known,
                      claimed, request = _requestLists.Ask()](const TransactionResult& result) {
        if (!self) return;
        self->_requestLists.Accept(request);  // older lists still have what was claimed
        bool isHere = user == AuthManager::Instance().UserId();
        Ids accepted = AcceptedIds(result);
        for (const FacebookAppRequest& each : claimed) {  // a newer list may lack them
          if (isHere && ListExtensions::Contains(accepted, each.Id)) self->Requests[each.Id] = each;
        }
        if (isHere && result.Success && self->TakeLives(accepted))
          self->_claimsUnderWay.End(known, accepted);
        else
          self->_claimsUnderWay.Lose(known);
        if (!isHere) return;
        if (!result.Success)
          DebugLog::LogError(Format("Failed to claim requests: {0}", known.size()));
        onResult(result);
      });
}

/// Pays the lives, and sends one back for each that was not sent in return itself.
bool SocialManager::TakeLives(const Ids& requestIds) {
  Ids unpaid;
  std::ranges::copy_if(requestIds, std::back_inserter(unpaid),
                       [&](const std::string& id) { return !ThePlayer().WasPaid(Paid, id); });
  bool isSaved = ThePlayer().PayOnce(Paid, requestIds, [&] { ApplyReward(unpaid); });
  SendReply(requestIds);
  RemoveRequests(requestIds);
  return isSaved;
}

/// Claims again what is no longer listed though no reply came: this device may have got it.
void SocialManager::ClaimUnanswered() {
  Ids listed, gone;
  for (const auto& [id, request] : Requests) listed.push_back(id);
  for (const FacebookAppRequest& request : _claimsUnderWay.Unanswered(listed)) {
    Requests[request.Id] = request;
    gone.push_back(request.Id);
  }
  if (gone.empty()) return;
  ClaimFacebookRequests(gone, {});
  RemoveRequests(gone);  // the inbox must not show them
}

void SocialManager::ApplyReward(const Ids& requestIds) {
  ThePlayer().IncreaseLife(static_cast<int>(requestIds.size()));
  if (ThePlayer().HasMaxLives()) ThePlayer().ClearCurrentLifeRefillClock();
  AnalyticsManager::RecordSocialEvent("fb_request_claimed",
                                      {.fbMailCount = static_cast<int>(requestIds.size())});
}

void SocialManager::SendReply(const Ids& requestIds) {
  Ids senders;
  for (const std::string& id : requestIds) {
    if (!Requests.contains(id)) continue;
    const FacebookAppRequest& request = Requests.at(id);
    std::string sender = request.Sender()->Id;
    if (!sender.empty() && request.RequestData()->Type == FacebookAppRequestType::Send)
      senders.push_back(sender);
  }
  if (!senders.empty()) SendFacebookAppRequest(senders, FacebookAppRequestType::ReplySend);
}

void SocialManager::RemoveRequests(const Ids& requestIds) {
  for (const auto& [id, request] : std::exchange(Requests, {})) {
    if (!ListExtensions::Contains(requestIds, id)) Requests[id] = request;
  }
  Events::Raise(SocialEvent{.EventType = SocialEvent::Type::Requests});
}

// Sent requests.

void SocialManager::SendFacebookInvite(OnSent onComplete) {
  if (!FacebookData) {
    DebugLog::LogError("[SocialManager] SendFacebookInvite FacebookData is null");
    return onComplete(false);
  }
  HostedServices::Instance().Social().AppRequest(
      {.Message = Localize("FB_Invite_Message"),
       .Title = Localize("FB_Invite_Title"),
       .Filters = {"app_non_users"},
       .Data = BuildFacebookRequestData(FacebookAppRequestType::Invite)},
      [onComplete](const SocialRequestResult& result) { onComplete(WasSent(result)); });
}

std::string SocialManager::BuildFacebookRequestData(FacebookAppRequestType type) const {
  Value sender = ValueMap{{"Id", {}}, {"First_Name", {}}, {"Last_Name", {}}};
  if (FacebookData) {
    sender["Id"] = FacebookData->Id;
    sender["First_Name"] = FacebookData->First_Name;
    sender["Last_Name"] = FacebookData->Last_Name;
  }
  return WriteJson(ValueMap{{"Lives", type == FacebookAppRequestType::Invite ? 0 : 1},
                            {"Type", static_cast<int>(type)},
                            {"From", sender}});
}

void SocialManager::SendFacebookAppRequest(const Ids& recipients, FacebookAppRequestType type,
                                           OnSent onComplete) {
  if (!FacebookData) {
    DebugLog::LogError("[SocialManager] SendFacebookAppRequest FacebookData is null");
    return onComplete(false);
  }
  if (type == FacebookAppRequestType::Invite) {
    DebugLog::LogError("Use SocialManager.SendFacebookInvite for invites");
    return onComplete(false);
  }
  if (type != FacebookAppRequestType::Send && type != FacebookAppRequestType::ReplySend)
    return DebugLog::LogError("Unknown request type: " + ToText(type));
  const char* message =
      type == FacebookAppRequestType::Send ? "FB_Send_Life_Message" : "FB_Reply_Send_Life_Message";
  PlayerTransactionManager::PostFacebookRequests(
      Localize(message), recipients, BuildFacebookRequestData(type),
      [self = Ref(this), recipients, onComplete](const TransactionResult& result) {
        bool haveTheirs = HaveTodaysLife(result);
        if (haveTheirs && self)
          self->NoteSent(recipients);
        else
          DebugLog::LogError(Format("Failed to post app requests: {0}", recipients.size()));
        onComplete(haveTheirs);
      });
}
