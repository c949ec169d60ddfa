#pragma once

#include <cstdint>
#include <deque>
#include <memory>
#include <string>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"

struct FunctionReply;
struct ResetPlayerEvent;

/// Sends all calls of `PlayerTransactionManager`. Functions that remote configuration lists are
/// queued and go out one at a time, some time apart. A call refused for its token is sent again
/// with a fresh one. A call is `Cancelled` if the account changes before its reply. One whose reply
/// is late fails with `DeadlineExceeded`, though the back end may have done what it asks for.
class BackendClient : public SingletonObject<BackendClient> {
 public:
  using Callback = PlayerTransactionManager::Callback;

  BackendClient();
  ~BackendClient() override;

  void Call(const std::string& functionName, ValueMap data, Callback callback);
  /// Bypasses the queue and needs no token. The reply may set the region of all later calls.
  void FetchServerTime(Callback callback);

 private:
  struct Account {
    std::string userId;
    int resets = 0;
    bool operator==(const Account&) const = default;
  };
  struct BackendRequest {
    std::string Name;
    ValueMap Data;
    Callback Answer;
    Account MadeFor;
    int Resends = 0;
  };
  using Request = std::shared_ptr<BackendRequest>;

  void QueueRequest(const Request& request);
  void TryNextRequest();
  void SendRequest(const Request& request);
  bool CancelForAnotherAccount(const Request& request);
  void OnReply(const Request& request, FunctionReply reply);
  void ResendWithFreshToken(const Request& request);
  void Finish(const Request& request, TransactionResult result);

  void ForceTokenRefresh(std::function<void(bool)> onComplete);
  Account CurrentAccount() const;
  void OnPlayerReset(const ResetPlayerEvent&) { ++_resets; }

  std::deque<Request> _requestQueue;  // a request stays here until its reply
  Request _currentRequest;            // the one that awaits its reply
  std::int64_t _lastRequestUtc = 0;
  int _resets = 0;
};
