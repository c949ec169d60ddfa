#pragma once

#include <optional>

#include "Engine/Time/Timers.h"
#include "Scripts/Services/Hosted/AuthService.h"

/// Who is signed in on this device. It is the only way to the player's record, so the player's
/// folder has it twice, and what could not be written is tried again.
class RememberedUser {
 public:
  /// Sets a damaged file aside, and makes it anew from the other one.
  RememberedUser();
  ~RememberedUser();
  RememberedUser(const RememberedUser&) = delete;

  const std::optional<AuthUser>& Get() const { return _user; }
  void Set(const AuthUser& user);

 private:
  void Write();

  std::optional<AuthUser> _user;
  bool _isUnwritten = false;
  Timer _nextTry;
};
