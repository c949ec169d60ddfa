// What reaches the game while it starts and runs: the player's files, and all that the world
// outside tells it.

#include "Backend/LocalBackend.h"
#include "Backend/Phone/LocalPhone.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteKeys.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tests/Fuzz/StartedGame.h"
#include "Tests/Fuzz/Target.h"

namespace {

// A whole start.

/// The player's files by path, as they may have become.
void StartInFolder(std::string_view input) {
  std::map<std::string, std::string> changed;
  const Value files = ParseJson(input);
  for (const auto& [path, file] : files.Entries()) {
    if (StartedGame::Folder().contains(path)) changed[path] = StartedGame::FileOf(file);
  }
  TestGame game;
  Require(StartedGame::Start(game, changed), "The game does not reach the map");
  game.StepSeconds(2);
}

std::vector<std::string> PlayersFolder() {
  std::vector<std::string> inputs;
  const Value folder = StartedGame::FolderAsJson();
  for (const auto& [path, file] : folder.Entries())
    inputs.push_back(WriteJson(ValueMap{{path, file}}));
  return inputs;
}

// A running game.

void TakeRemoteValues(std::string_view input) {
  TestGame& game = StartedGame::Running();
  LocalRemoteConfig& remote = LocalBackend::Instance().RemoteConfig();
  const Value values = ParseJson(input);
  auto refresh = [&] {
    Clock::SetUtc(Clock::Utc() + 3'600'000);  // the last ones are kept for a while
    ExperimentManager::Instance().RefreshRemoteConfig();
    game.Step(6);
  };
  for (const auto& [key, value] : values.Entries())
    remote.Set(key, value.IsMap() || value.IsList() ? WriteJson(value) : value.ToText());
  refresh();
  for (const auto& [key, value] : values.Entries()) remote.Remove(key);
  refresh();
}

std::vector<std::string> RemoteValues() {
  StartedGame::Running();
  std::vector<std::string> inputs;
  for (const auto& [key, text] : LocalBackend::Instance().RemoteConfig().AllValues()) {
    const Value json = ParseJson(text);
    inputs.push_back(WriteJson(ValueMap{{key, json.IsNone() ? Value(text) : json}}));
  }
  return inputs;
}

void TakeStartupRecord(std::string_view input) {
  TestGame& game = StartedGame::Running();
  const Value record = ParseJson(input);
  TurboStartData().Take(record.Entries());
  game.Step(6);
  const Value good = LocalBackend::Instance()
                         .Cloud()
                         .Answer({"turboStart", {}}, LocalBackend::Instance().Auth().Token())
                         .Data;
  TurboStartData().Take(good.Entries());
  game.Step(3);
}

std::vector<std::string> StartupRecord() {
  StartedGame::Running();
  const Value record = LocalBackend::Instance()
                           .Cloud()
                           .Answer({"turboStart", {}}, LocalBackend::Instance().Auth().Token())
                           .Data;
  std::vector<std::string> inputs;
  for (const auto& [member, value] : record.Entries()) {
    if (member != "events") inputs.push_back(WriteJson(ValueMap{{member, value}}));
  }
  for (const auto& [family, runs] : record["events"].Entries())
    inputs.push_back(WriteJson(ValueMap{{"events", ValueMap{{family, runs}}}}));
  return inputs;
}

/// Has the game ask for each of the replies.
void Ask() {
  PlayerPersistenceManager::Instance()->DataSync();
  GameManager::Instance()->MailManager().FetchMail();
  SocialManager::Instance()->FetchFriends();
  SocialManager::Instance()->GetFacebookData(false);
  TeamManager& teams = TeamManager::Instance();
  teams.GetTeamData();
  teams.GetTeamEventData();
  teams.GetTeamMessages();
  teams.TeamSearch(TeamSearchRequest());
}

void TakeReplies(std::string_view input) {
  TestGame& game = StartedGame::Running();
  LocalFunctions& functions = LocalBackend::Instance().Functions();
  const Value replies = ParseJson(input);
  for (const auto& [name, reply] : replies.Entries())
    functions.Replace(name,
                      [reply](const ValueMap&) { return FunctionReply{StatusCode::Ok, reply}; });
  Ask();
  game.Step(10);
  for (const auto& [name, reply] : replies.Entries()) functions.Replace(name, {});
  Ask();
  game.Step(10);
}

std::vector<std::string> Replies() {
  TestGame& game = StartedGame::Running();
  std::vector<std::string> inputs;
  LocalBackend& backend = LocalBackend::Instance();
  backend.Functions().Called.Add([&](const FunctionCall& call) {
    const Value reply = backend.Cloud().Answer(call, backend.Auth().Token()).Data;
    if (reply.IsMap()) inputs.push_back(WriteJson(ValueMap{{call.Name, reply}}));
  });
  Ask();
  game.Step(60);
  return inputs;
}

void FollowLink(std::string_view input) {
  TestGame& game = StartedGame::Running();
  const PhoneServices::Listener& listener = LocalPhone::Instance().Game();
  const std::string text(input);
  listener.onNewIntent();
  listener.onDeepLink(text);
  listener.onLocalNotification(text);
  listener.onPermissionsResult(text);
  game.Step(4);
}

std::vector<std::string> Links() {
  return {"bwk://inbox",
          "bwk://store?a=b",
          "https://host.example/invite/EWMANY964XH5KT9L",
          "bwk://tinvite/ABCDEFGHJKLM/x",
          R"({"Id": 3, "Action": "store"})",
          R"({"result": {"android.permission.POST_NOTIFICATIONS": true}})"};
}

using enum Target::Form;

const Targets game({{"folder", Json, StartInFolder, PlayersFolder},
                    {"remote", Json, TakeRemoteValues, RemoteValues},
                    {"startup", Json, TakeStartupRecord, StartupRecord},
                    {"replies", Json, TakeReplies, Replies},
                    {"link", Bytes, FollowLink, Links}});

}  // namespace
