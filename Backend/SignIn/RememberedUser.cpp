#include "Backend/SignIn/RememberedUser.h"

#include "Engine/Data/Records.h"
#include "Engine/Storage/Files.h"

namespace {

bool IsUser(const Value& stored) { return Files::IsPlainName(stored["id"].ToText()); }

}  // namespace

RememberedUser::RememberedUser() {
  const Value stored = _file.Read(IsUser);
  if (stored.IsNone()) return;
  _user = AuthUser{stored["id"].ToText()};
  for (const auto& [provider, id] : stored["providers"].Entries())
    _user->Providers[provider] = id.ToText();
  for (const auto& [user, secret] : stored["secrets"].Entries()) _secrets[user] = secret.ToText();
  _secrets[_user->UserId] = stored["secret"].ToText();
}

std::string RememberedUser::SecretOf(const std::string& userId) const {
  auto secret = _secrets.find(userId);
  return secret == _secrets.end() ? "" : secret->second;
}

void RememberedUser::Set(const AuthUser& user, const std::string& secret) {
  if (_user == user && secret.empty()) return;
  _user = user;
  if (!secret.empty()) _secrets[user.UserId] = secret;
  _file.Write(ValueMap{{"id", _user->UserId},
                       {"secret", Secret()},
                       {"secrets", ToValue(_secrets)},
                       {"providers", ToValue(_user->Providers)}});
}
