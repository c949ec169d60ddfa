#pragma once

#include <optional>

#include "Engine/Time/Timers.h"
#include "Scripts/Services/Hosted/AuthService.h"

/// Who is signed in on this device, and the secret that proves it. It is the only way to the
/// player's record, so the player's folder has it twice, and what could not be written is tried
/// again.
class RememberedUser {
 public:
  /// Sets a damaged file aside, and makes it anew from the other one.
  RememberedUser();
  ~RememberedUser();
  RememberedUser(const RememberedUser&) = delete;

  const std::optional<AuthUser>& Get() const { return _user; }
  /// Empty in a folder from before there were secrets.
  const std::string& Secret() const { return _secret; }
  /// Without a secret, the one that is there stays.
  void Set(const AuthUser& user, const std::string& secret = "");
  bool IsWritten() const { return !_isUnwritten; }

 private:
  void Write();

  std::optional<AuthUser> _user;
  std::string _secret;
  bool _isUnwritten = false;
  Timer _nextTry;
};
