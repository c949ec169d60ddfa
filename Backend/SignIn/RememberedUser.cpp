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
  _secret = stored["secret"].ToText();
}

void RememberedUser::Set(const AuthUser& user, const std::string& secret) {
  if (_user == user && secret.empty()) return;
  _user = user;
  if (!secret.empty()) _secret = secret;
  _file.Write(ValueMap{
      {"id", _user->UserId}, {"secret", _secret}, {"providers", ToValue(_user->Providers)}});
}
