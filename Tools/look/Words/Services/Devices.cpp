#include "Backend/LocalBackend.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Data/Record/PlayerData.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tools/look/Visit.h"

namespace {

/// Goes on from this device's last synchronised record.
void PlayElsewhere(Visit&, Arguments words) {
  LocalBackend& backend = LocalBackend::Instance();
  const std::string& user = AuthManager::Instance().UserId();
  auto record = ToRecord<PlayerData>(ParseJson(
      backend.Tables().First("SELECT json FROM records WHERE user = ?", {user}).ToText()));
  record.maxLevelId = words[0].Whole();
  record.Ledger.Device = "elsewhere";
  backend.Cloud().AnswerAs(user, Clock::Utc(),
                           {"dataSync", {{"PLAYER_DATA", WriteJson(ToValue(record))}}});
}

void DeleteElsewhere(Visit&, Arguments) {
  LocalBackend::Instance().Cloud().AnswerAs(AuthManager::Instance().UserId(), Clock::Utc(),
                                            {"RESET_PLAYER_DATA"});
}

const Words deviceWords("Several devices",
                        {
                            {"change device", "closed here, and started on the player's other one",
                             [](Visit& v, Arguments) { v.ChangeDevice(); }},
                            {"play elsewhere LEVEL", "up to there, on yet another device",
                             PlayElsewhere},
                            {"delete elsewhere", "the player's account, there", DeleteElsewhere},
                        });

}  // namespace
