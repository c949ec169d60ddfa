#pragma once

#include <string>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Services/SignIn/AuthManager.h"

struct LoadPlayerSaveDataEvent;
struct NewIntentCallback;
struct PlayerDataLoadedEvent;
struct SocialLoginResult;
struct TransactionResult;

/// Links the player's account to a login at the social network, and unlinks it. If that login
/// already has an account, the player continues with one of the two. A part of `AuthManager`.
class FacebookLink : public Counted {
 public:
  explicit FacebookLink(AuthManager& owner) : _owner(owner) {}
  ~FacebookLink() override;

  void LogIn(std::string context);
  void LogOut();
  /// Ends a login that is not the one linked to the signed-in account.
  void DropForeignLogin();

  // Between these two calls, the ids of linked accounts are kept up to date in the player's record.
  void Subscribe();
  void Unsubscribe();

 private:
  bool RefuseOffline();
  void OnNewIntent(const NewIntentCallback& event);
  void OnLoginComplete(const SocialLoginResult& result);
  static void EndOnDeadLine(const Completion<SocialLoginResult>& login, double pause = 3);
  /// Whether the game has begun to restart since the login. The new start then decides who plays.
  bool HasGameStartedOver() const;

  void Link(bool mayRelink);
  void Relink();
  void OnLinked();
  void OnLinkFailed();
  void TellOfFailure(AuthEvent::Type failure);
  void PayConnectionReward();
  void OnUnlinked();

  void ResolveConflict();
  void OfferOtherAccount(const TransactionResult& found);
  void OnProgressChosen(bool useOtherAccount);
  void SwitchAccounts();
  Task<> StartWithOtherAccount();
  void OnOtherRecordLoaded(bool isLoaded);

  void OnSaveDataLoaded(const LoadPlayerSaveDataEvent& event);
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event);
  /// Whether the record has changed.
  bool TrySyncProviderIds();

  /// A method as a callback that does nothing once this object is gone.
  template <class Result>
  auto Then(void (FacebookLink::*method)(Result)) {
    return [self = Ref(this), method](Result result) {
      if (self) (self.Get()->*method)(result);
    };
  }

  AuthManager& _owner;
  double _startupTime = 0;  // of the game in which the login began
  bool _isAwaited = false;  // the player has not come back without it
};
