#pragma once

#include <string>

#include "Engine/Core/Counted.h"

class AuthManager;
struct LoadPlayerSaveDataEvent;
struct NewIntentCallback;
struct PlayerDataLoadedEvent;
struct SocialLoginResult;
struct TransactionResult;

/// Ties the player's account to a login at the social network, and unties it. Where that login has
/// an account already, the player goes on with one of the two. A part of `AuthManager`.
class FacebookLink : public Counted {
 public:
  explicit FacebookLink(AuthManager& owner) : _owner(owner) {}

  void LogIn(std::string context);
  void LogOut();
  /// Ends a login that is not the one linked to the signed-in account.
  void DropForeignLogin() {}

  // Meanwhile the ids of linked accounts are kept up to date in the player's record.
  void Subscribe() {}
  void Unsubscribe() {}

 private:
  AuthManager& _owner;
};
