#include <stdexcept>
#include <utility>

#include "Backend/LocalBackend.h"
#include "Backend/Players/StartingPlayers.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tools/look/Visit.h"

namespace {

/// As if he had begun on another device, come as far there, and logged in at the network first.
void OfferOtherAccount(Visit& visit, Arguments) {
  visit.Say("connect");
  LocalBackend& backend = LocalBackend::Instance();
  const std::string member = backend.Social().AccessToken()->UserId;
  const std::string other = backend.Users().Create();
  ValueMap record{
      {"PLAYER_DATA", WriteJson(ToValue(PlayerPersistenceManager::Instance()->PlayerData()))}};
  backend.Cloud().Answer({"dataSync", record}, backend.Users().IssueToken(other));
  backend.Users().Unlink(AuthManager::Instance().UserId(), FACEBOOK_PROVIDER_ID);
  backend.Users().Link(other, FACEBOOK_PROVIDER_ID, member);
  backend.Social().LogOut();
  AuthManager::Instance().FacebookLogin("Tour");
}

/// Whom the network knows the player as; empty when it does not.
std::string OwnMember() {
  auto member = LocalBackend::Instance().Network().MemberOf(AuthManager::Instance().UserId());
  return member ? member->id : "";
}

std::string formerMember;

void LogInBack(Visit&, Arguments) {
  if (formerMember.empty()) throw std::runtime_error("He has been nobody else");
  LocalSocialKit& network = LocalBackend::Instance().Social();
  network.LogOut();
  network.SetMember(std::exchange(formerMember, OwnMember()));
  AuthManager::Instance().FacebookLogin("Tour");
}

void LogInAs(Visit&, Arguments a) {
  formerMember = OwnMember();
  LocalBackend& backend = LocalBackend::Instance();
  const std::string member = backend.Network().Enrol();
  backend.Users().Link(StartingPlayers::Make(a[0].text, backend), FACEBOOK_PROVIDER_ID, member);
  backend.Social().SetMember(member);
  AuthManager::Instance().FacebookLogin("Tour");
}

const Words accountWords(
    "Accounts",
    {
        {"other account", "the player's login leads to another one with the same progress",
         OfferOtherAccount},
        {"log in as PLAYER", "one of Content/Players, who has begun on another device", LogInAs},
        {"log in back", "as the one that he was before that", LogInBack},
    });

}  // namespace
