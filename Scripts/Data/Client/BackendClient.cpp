#include "Scripts/Data/Client/BackendClient.h"

#include <algorithm>

#include "Engine/Core/Log.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/FunctionsService.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/Patience.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

using PlayerKeyValue::Key;

constexpr int DEFAULT_REQUEST_DELAY = 1000;
constexpr int MAX_RESENDS = 3;
constexpr const char* GET_SERVER_TIME = "GET_SERVER_TIME";

int GetRequestDelay() {
  int delay = ExperimentManager::Instance().BackendRequestDelay();
  return delay != 0 ? delay : DEFAULT_REQUEST_DELAY;
}

bool IsQueued(const std::string& functionName) {
  const auto& queued = ExperimentManager::Instance().BackendQueuedRequests();
  return std::ranges::find(queued, functionName) != queued.end();
}

/// In seconds. Some calls are not cut short: a first start needs all the data that it asks for,
/// nobody waits for the reply to a sync, and a payment must not seem lost. Nor must an account's
/// deletion, or the player would go on in a record that is gone.
double PatienceFor(const std::string& functionName) {
  if (functionName == GET_SERVER_TIME) return 10;  // so that a start knows it before it signs in
  constexpr const char* Lasting[] = {"turboStart", "GET_PLAYER_DATA", "dataSync", "validateReceipt",
                                     "RESET_PLAYER_DATA"};
  return std::ranges::count(Lasting, functionName) > 0 ? 60 : Patience::Seconds;
}

void CallFunction(const std::string& name, const ValueMap& data, Completion<FunctionReply> done) {
  std::string region = PlayerKeyValue::GetStringValue(Key::CloudFuncPreferredRegion);
  HostedServices::Instance().Functions().Call(
      {name, data, region},
      Patience::With(std::move(done), {.Status = StatusCode::DeadlineExceeded}, PatienceFor(name)));
}

void RefreshCloudFuncRegion(const Value& reply) {
  const Value& named = reply["backendRegion"];
  std::string region = named.IsText() ? named.ToText() : "";
  if (region.empty() || region == PlayerKeyValue::GetStringValue(Key::CloudFuncPreferredRegion))
    return;
  PlayerKeyValue::SetStringValue(Key::CloudFuncPreferredRegion, region);
  PlayerKeyValue::Save();
}

/// Data that is no map is a failure: the caller could only misread it.
TransactionResult ToResult(const std::string& functionName, FunctionReply reply) {
  if (reply.Status == StatusCode::Ok && (reply.Data.IsMap() || reply.Data.IsNone()))
    return {.Success = true, .DataObject = std::move(reply.Data).Entries()};
  std::string error = ToText(reply.Status == StatusCode::Ok ? StatusCode::Internal : reply.Status);
  DebugLog::LogError(Format("[Transaction] {0} failed: {1}", functionName, error));
  return {.DataString = error};
}

}  // namespace

BackendClient::BackendClient() { Events::AddListener(this, &BackendClient::OnPlayerReset); }
BackendClient::~BackendClient() { Events::RemoveListener(this, &BackendClient::OnPlayerReset); }

void BackendClient::Call(const std::string& functionName, ValueMap data, Callback callback) {
  if (GameManager::IsGameOffline()) {
    DebugLog::LogError("Game is offline, failed to call cloud func: " + functionName);
    return callback({});
  }
  auto request = std::make_shared<BackendRequest>(
      BackendRequest{functionName, std::move(data), std::move(callback), CurrentAccount()});
  if (IsQueued(functionName))
    QueueRequest(request);
  else
    SendRequest(request);
}

/// Asks again while no reply comes, because the line may have come back after a short loss. The
/// first reply counts.
void BackendClient::FetchServerTime(Callback callback) {
  if (!SDKManager::IsBackendReady()) return callback({});
  Callback answer = [callback](TransactionResult result) { callback(std::move(result)); };
  auto ask = [answer] {
    if (!answer) return;  // there was a reply
    CallFunction(GET_SERVER_TIME, {}, [answer](const FunctionReply& reply) {
      if (!answer) return;
      answer(ToResult(GET_SERVER_TIME, reply));
      RefreshCloudFuncRegion(reply.Data);
    });
  };
  ask();
  for (double seconds : {4, 8}) Timers::AfterReal(seconds, ask);
}

// The queue.

void BackendClient::QueueRequest(const Request& request) {
  _requestQueue.push_back(request);
  if (GameManager::Exists() && !AuthManager::Instance().AuthToken().empty())
    return TryNextRequest();
  ForceTokenRefresh([this, request](bool isRefreshed) {
    // Another call's reply may have sent this request meanwhile.
    bool isWaiting = request != _currentRequest && std::ranges::count(_requestQueue, request) > 0;
    if (isWaiting && !isRefreshed) return Finish(request, {});
    TryNextRequest();
  });
}

void BackendClient::TryNextRequest() {
  if (_requestQueue.empty() || _currentRequest) return;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  _lastRequestUtc = std::min(_lastRequestUtc, now);  // the clock may have been set back
  if (std::int64_t wait = _lastRequestUtc + GetRequestDelay() - now; wait > 0) {
    Timers::AfterReal(static_cast<double>(wait) / 1000, [self = Ref(this)] {
      if (self) self->TryNextRequest();
    });
    return;
  }
  _lastRequestUtc = now;
  _currentRequest = _requestQueue.front();
  SendRequest(Request(_currentRequest));
}

// One call.

void BackendClient::SendRequest(const Request& request) {
  if (!SDKManager::IsBackendReady()) {
    DebugLog::LogError("[Transaction] Back end is not initialized, cannot call " + request->Name);
    return Finish(request, {});
  }
  if (CancelForAnotherAccount(request)) return;
  if (GameManager::IsGameOffline()) return Finish(request, {});  // since it was queued
  CallFunction(request->Name, request->Data, [self = Ref(this), request](FunctionReply reply) {
    if (self) self->OnReply(request, std::move(reply));
  });
  // If the line is dead, the game knows it before this call has failed, and sends no other.
  Timers::AfterReal(3, [request] {
    if (request->Answer && GameManager::Exists())
      GameManager::Instance()->AssertInternetReachability();
  });
}

/// A reply must not reach another account than the one that asked.
bool BackendClient::CancelForAnotherAccount(const Request& request) {
  if (request->MadeFor == CurrentAccount()) return false;
  DebugLog::LogWarning("[Transaction] The account has changed, which ends " + request->Name);
  Finish(request, {.DataString = ToText(StatusCode::Cancelled) + ","});
  return true;
}

void BackendClient::OnReply(const Request& request, FunctionReply reply) {
  if (CancelForAnotherAccount(request)) return;
  if (reply.Status == StatusCode::Unauthenticated && request->Resends < MAX_RESENDS)
    return ResendWithFreshToken(request);
  TransactionResult result = ToResult(request->Name, std::move(reply));
  if (result.Success) return Finish(request, std::move(result));
  Finish(request, {.DataString = result.DataString + ","});
  if (GameManager::Exists()) GameManager::Instance()->AssertInternetReachability();
}

/// A queued request keeps its place in the queue.
void BackendClient::ResendWithFreshToken(const Request& request) {
  ++request->Resends;
  ForceTokenRefresh([this, request](bool isRefreshed) {
    if (!isRefreshed) return Finish(request, {});
    if (request != _currentRequest) return SendRequest(request);
    _currentRequest = nullptr;
    TryNextRequest();
  });
}

void BackendClient::Finish(const Request& request, TransactionResult result) {
  if (request == _currentRequest) _currentRequest = nullptr;
  std::erase(_requestQueue, request);
  try {
    request->Answer(std::move(result));
  } catch (const std::exception& error) {
    Log::Exception("answer to " + request->Name, error);
  }
  TryNextRequest();
}

// The account.

void BackendClient::ForceTokenRefresh(std::function<void(bool)> onComplete) {
  DebugLog::LogWarning("[Transaction] Null auth token, forcing refresh");
  auto goOn = [self = Ref(this), onComplete](bool isRefreshed) {
    if (!self) return;
    if (!isRefreshed) DebugLog::LogError("[Transaction] Failed to refresh auth token");
    onComplete(isRefreshed);
  };
  if (!GameManager::Exists()) return goOn(false);
  AuthManager::Instance().ForceTokenRefresh(goOn);
}

BackendClient::Account BackendClient::CurrentAccount() const {
  return {GameManager::Exists() ? AuthManager::Instance().UserId() : "", _resets};
}
