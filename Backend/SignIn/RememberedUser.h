#pragma once

#include <map>
#include <optional>

#include "Engine/Storage/TwinFile.h"
#include "Scripts/Services/Hosted/AuthService.h"

/// The user who is signed in on this device, and the secret that proves it: the only way to the
/// player's record. Keeps secrets of earlier users, because other tables may know no other.
class RememberedUser {
 public:
  RememberedUser();

  const std::optional<AuthUser>& Get() const { return _user; }
  /// Empty if the folder is from before there were secrets.
  std::string Secret() const { return _user ? SecretOf(_user->UserId) : ""; }
  std::string SecretOf(const std::string& userId) const;
  /// Keeps the user's old secret if `secret` is empty.
  void Set(const AuthUser& user, const std::string& secret = "");
  bool IsWritten() const { return _file.IsWritten(); }

 private:
  // Separate from the stored settings, which are deleted when an account is reset.
  TwinFile _file{"SignedInUser"};
  std::optional<AuthUser> _user;
  std::map<std::string, std::string> _secrets;  // by user
};
