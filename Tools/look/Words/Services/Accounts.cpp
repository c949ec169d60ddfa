#include <stdexcept>

#include "Backend/LocalBackend.h"
#include "Backend/Players/StartingPlayers.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tools/look/Visit.h"

namespace {

/// As if the player had come as far on another device, and had first logged in there.
void OfferOtherAccount(Visit& visit, Arguments) {
  visit.Say("connect");
  LocalBackend& backend = LocalBackend::Instance();
  const std::string member = backend.Social().AccessToken()->UserId;
  const std::string other = backend.Users().Create();
  ValueMap record{{"PLAYER_DATA", WriteJson(ToValue(PlayerRecord()))}};
  backend.Cloud().Answer({"dataSync", record}, backend.Users().IssueToken(other));
  backend.Users().Unlink(AuthManager::Instance().UserId(), FACEBOOK_PROVIDER_ID);
  backend.Users().Link(other, FACEBOOK_PROVIDER_ID, member);
  backend.Social().LogOut();
  AuthManager::Instance().FacebookLogin("Tour");
}

/// In the player's folder, so that a sitting can be played again.
constexpr const char* FormerUser = "FormerUser.txt";

/// While the game asks whose progress stays, or waits to ask at home, it offers no login.
bool IsLoginUndecided(LocalBackend& backend) {
  const auto& login = backend.Social().AccessToken();
  return login && backend.Users().OwnerOf(FACEBOOK_PROVIDER_ID, login->UserId) !=
                      AuthManager::Instance().UserId();
}

/// Logs in to the social network as a member who belongs to this user.
void LogInAsUser(const std::string& user) {
  LocalBackend& backend = LocalBackend::Instance();
  if (IsLoginUndecided(backend)) throw std::runtime_error("The player is still logging in");
  auto known = backend.Network().MemberOf(user);
  const std::string member = known ? known->id : backend.Network().Enrol();
  if (!known) backend.Users().Link(user, FACEBOOK_PROVIDER_ID, member);
  Files::Write(FormerUser, AuthManager::Instance().UserId());
  backend.Social().LogOut();
  backend.Social().SetMember(member);
  AuthManager::Instance().FacebookLogin("Tour");
}

const Words accountWords(
    "Accounts",
    {
        {"other account", "the player's login leads to another one with the same progress",
         OfferOtherAccount},
        {"log in as PLAYER", "one of Content/Players, who has begun on another device",
         [](Visit&, Arguments a) {
           LogInAsUser(StartingPlayers::Make(a[0].text, LocalBackend::Instance()));
         }},
        {"log in back", "as the player before that",
         [](Visit&, Arguments) {
           auto user = Files::Read(FormerUser);
           if (!user) throw std::runtime_error("There was no other player before");
           LogInAsUser(*user);
         }},
    });

}  // namespace
