#pragma once

#include <map>
#include <optional>

#include "Engine/Storage/TwinFile.h"
#include "Scripts/Services/Hosted/AuthService.h"

/// Who is signed in on this device, and the secret that proves it: the only way to the player's
/// record. Whoever was signed in before keeps his: other tables may know him by no other.
class RememberedUser {
 public:
  RememberedUser();

  const std::optional<AuthUser>& Get() const { return _user; }
  /// Empty in a folder from before there were secrets.
  std::string Secret() const { return _user ? SecretOf(_user->UserId) : ""; }
  std::string SecretOf(const std::string& userId) const;
  /// Without a secret, the one that is there stays.
  void Set(const AuthUser& user, const std::string& secret = "");
  bool IsWritten() const { return _file.IsWritten(); }

 private:
  // Apart from the stored settings, which go when an account is reset.
  TwinFile _file{"SignedInUser"};
  std::optional<AuthUser> _user;
  std::map<std::string, std::string> _secrets;  // by user
};
