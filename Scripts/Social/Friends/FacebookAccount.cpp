// The player's data at the social network, which come through the back end.

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SocialKit.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/SocialManager.h"

namespace {

SocialKit& Network() { return HostedServices::Instance().Social(); }

void RaiseBadResponse() { Events::Raise(SocialEvent{.EventType = SocialEvent::Type::BadResponse}); }

}  // namespace

void SocialManager::GetFacebookData(bool isStartup) {
  if (!Network().IsLoggedIn() || GameManager::IsGameOffline()) return;
  bool isOfAnother = FacebookData && FacebookData->Id != Network().AccessToken()->UserId;
  if (isOfAnother) ResetFbData();  // the network has ended that login by itself
  if (isStartup || !FacebookData)
    PlayerTransactionManager::GetFacebookData(Then(&SocialManager::OnFacebookDataResponse));
  else
    PlayerTransactionManager::GetFacebookAppRequests(
        Then(&SocialManager::OnFacebookAppRequestsResponse));
}

/// Drops replies for an account that is no longer signed in.
Completion<TransactionResult> SocialManager::Then(Reply next) {
  return [self = Ref(this), user = AuthManager::Instance().UserId(), next,
          request = _requestLists.Ask()](const TransactionResult& result) {
    if (self && user == AuthManager::Instance().UserId())
      self->OnFacebookResponse(result, request, next);
  };
}

void SocialManager::OnFacebookResponse(const TransactionResult& result, int request, Reply next) {
  using enum FacebookResponse::Status;
  if (!Network().IsLoggedIn()) return;
  if (!result.Success || result.DataObject.IsEmpty()) {
    DebugLog::LogError("OnFacebookResponse error: " + result.DataString);
    return RaiseBadResponse();
  }
  auto status = DataConverter::ToObject<FacebookResponse>(result.DataObject).status;
  if (!status) {
    _retryFetchCount = 0;
    if (_requestLists.Accept(request))
      (this->*next)(result);
    else  // what has overtaken it can be the reply to a claim, which brings no list
      GetFacebookData(false);
  } else if (status == UnknownException) {
    DebugLog::LogError("OnFacebookResponse UnknownException: " + result.DataString);
  } else if (status == RefreshAccessToken) {
    ++_retryFetchCount;
    RefreshFacebookAccessToken();
  } else if (status == ForceAuth) {
    ++_retryFetchCount;
    ForceFacebookAuth();
  }
}

void SocialManager::OnFacebookDataResponse(const TransactionResult& result) {
  FacebookData = DataConverter::ToObject<::FacebookData>(result.DataObject);
  RefreshFacebookFriends();
  RefreshFacebookRequests();
  CheckIfHasNewFriends();
  AnalyticsManager::RecordAuthEvent("fb_data_received", {.facebookId = FacebookData->Id,
                                                         .playerName = FacebookData->Name(),
                                                         .email = FacebookData->Email,
                                                         .birthday = FacebookData->Birthday});
}

void SocialManager::OnFacebookAppRequestsResponse(const TransactionResult& result) {
  if (!FacebookData) return;  // reset meanwhile
  FacebookData->AppRequests = DataConverter::ToObject<FacebookAppRequests>(result.DataObject);
  RefreshFacebookRequests();
}

void SocialManager::RefreshFacebookFriends() {
  if (!FacebookData || !FacebookData->Friends) return;
  _fbGameFriends.clear();
  for (const FacebookFriendData& gameFriend : FacebookData->Friends->Data) {
    if (!_fbGameFriends.contains(gameFriend.Id)) _fbGameFriends[gameFriend.Id] = gameFriend;
  }
  Events::Raise(SocialEvent{.EventType = SocialEvent::Type::FacebookFriends});
}

std::string SocialManager::PrintFbRequests() const {
  Value requests = ValueMap();
  for (auto [id, request] : Requests) requests[id] = ToValue(request);
  return WriteJson(requests);
}

// If the network no longer knows the login.

bool SocialManager::MayRetry(const char* recovery) {
  constexpr int MAX_RETRY_FETCH_FACEBOOK_DATA = 3;
  int limit = ExperimentManager::Instance().MaxRetryFetchFacebookData();
  if (limit < 1) limit = MAX_RETRY_FETCH_FACEBOOK_DATA;
  if (_retryFetchCount <= limit) return true;
  DebugLog::LogError(Format("[SocialManager] {0} max retry reached: {1}", recovery, limit));
  _retryFetchCount = 0;
  return false;
}

void SocialManager::RefreshFacebookAccessToken() {
  if (!MayRetry("RefreshFacebookAccessToken")) return;
  Network().RefreshAccessToken([self = Ref(this)](const SocialLoginResult& result) {
    bool hasToken = !result.Cancelled && result.Error.empty() && Network().IsLoggedIn();
    if (self && hasToken) self->GetFacebookData(false);
  });
}

void SocialManager::ForceFacebookAuth() {
  if (!MayRetry("ForceFacebookAuth")) return;
  // Waits for the catalogue, because a login may be rewarded.
  if (!EconomyManager::Instance().IsLoaded())
    return Events::AddListener(this, &SocialManager::OnEconomyLoaded);
  Network().LogOut();
  ResetFbData();
  AuthManager::Instance().FacebookLogin("ForceAuth");
}

void SocialManager::OnEconomyLoaded(const EconomyDataLoadedEvent&) {
  Events::RemoveListener(this, &SocialManager::OnEconomyLoaded);
  ForceFacebookAuth();
}
