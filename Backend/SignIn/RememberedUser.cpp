#include "Backend/SignIn/RememberedUser.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Storage/Files.h"

namespace {

// Apart from the stored settings, which go when an account is reset.
constexpr const char* UserFile = "SignedInUser.json";
constexpr const char* SpareUserFile = "SignedInUser.spare.json";
constexpr double SecondsBetweenTries = 30;

struct StoredUser {
  AuthUser user;
  std::string secret;

  bool operator==(const StoredUser&) const = default;
};

std::optional<StoredUser> ReadOrSetAside(const std::string& file) {
  if (!Files::Exists(file)) return std::nullopt;
  const Value stored = ParseJson(Files::Read(file).value_or(""));
  AuthUser user{stored["id"].ToText()};
  if (!Files::IsPlainName(user.UserId)) {
    Log::Error(Format("{0} is damaged and is set aside as {0}.broken", file));
    Files::Rename(file, file + ".broken");
    return std::nullopt;
  }
  for (const auto& [provider, id] : stored["providers"].Entries())
    user.Providers[provider] = id.ToText();
  return StoredUser{user, stored["secret"].ToText()};
}

}  // namespace

RememberedUser::RememberedUser() {
  std::optional<StoredUser> first = ReadOrSetAside(UserFile), spare = ReadOrSetAside(SpareUserFile);
  if (!first && spare) Log::Warning(Format("The player is taken from {0}", SpareUserFile));
  if (const std::optional<StoredUser>& stored = first ? first : spare) {
    _user = stored->user;
    _secret = stored->secret;
  }
  if (first != spare) Write();
}

RememberedUser::~RememberedUser() {
  if (_isUnwritten) Write();
  _nextTry.Cancel();
}

void RememberedUser::Set(const AuthUser& user, const std::string& secret) {
  if (_user == user && secret.empty()) return;
  _user = user;
  if (!secret.empty()) _secret = secret;
  Write();
}

void RememberedUser::Write() {
  std::string text = WriteJson(ValueMap{
      {"id", _user->UserId}, {"secret", _secret}, {"providers", ToValue(_user->Providers)}});
  _isUnwritten = !Files::Write(UserFile, text) || !Files::Write(SpareUserFile, text);
  _nextTry.Cancel();
  if (_isUnwritten) _nextTry = Timers::AfterReal(SecondsBetweenTries, [this] { Write(); });
}
