// What the game reads while it starts and runs: the player's files, and all that comes from
// outside.

#include "Backend/LocalBackend.h"
#include "Backend/Phone/LocalPhone.h"
#include "Backend/Site/LocalSite.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/StoredDocument.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Fuzz/StartedGame.h"
#include "Tests/Fuzz/Target.h"

namespace {

// The whole start of a game.

constexpr std::string_view OnSite = "Site/", InContent = "Content/";

/// The cached start-up record, changed so that all files of the site are newer than the device's.
std::string RecordOfNews() {
  const std::string file = StartedGame::Folder().at(Constants::TurboStartPath);
  Value record = StoredDocument::Read(file);
  ValueMap regions;
  for (int id = 1; id <= 6; ++id) regions[ToText(id)] = "newer";
  record["RegionHashes"] = WriteJson(regions);
  record["GameDataVersions"] = WriteJson(ValueMap{{"ftue", "newer"}});
  return StoredDocument::Write(record);
}

/// The input has files by path: the player's, the site's, and those of bundles.
void StartWithFiles(std::string_view input) {
  const auto& folder = StartedGame::Folder();  // before `game`, because the first call runs a game
  TestGame game;
  std::map<std::string, std::string> changed, content;
  const Value files = ParseJson(input);
  for (const auto& [path, described] : files.Entries()) {
    const std::string file = StartedGame::FileOf(described);
    if (path.starts_with(OnSite)) {
      LocalSite::Instance().Put(path.substr(OnSite.size()), file);
      changed.try_emplace(Constants::TurboStartPath, RecordOfNews());
    } else if (path.starts_with(InContent)) {
      content[path.substr(InContent.size())] = file;
    } else if (folder.contains(path)) {
      changed[path] = file;
    }
  }
  ContentFiles::Add("fuzz", content);
  Require(StartedGame::Start(game, changed), "The game does not reach the map");
  for (int i = 0; i < 20; ++i) game.RunFrame(StartedGame::LongFrame);
}

std::vector<std::string> FilesOfStart() {
  std::vector<std::string> inputs;
  auto add = [&](const std::string& path, const Value& file) {
    inputs.push_back(WriteJson(ValueMap{{path, file}}));
  };
  const Value folder = StartedGame::FolderAsJson();
  for (const auto& [path, file] : folder.Entries()) add(path, file);
  for (const char* path : {"Regions/Region1.bytes", "Regions/Region2.bytes",
                           "Regions/Region3.bytes", "GameData/ftue.json"})
    add(std::string(OnSite) + path,
        ParseJson(Files::Read(Files::Packaged(std::string("build/content/Site/") + path)).value()));
  for (const std::string& key : ContentFiles::Keys("CakeDecorator/Episodes"))
    add(Format("{0}CakeDecorator/Episodes/{1}.bytes", InContent, key),
        ContentFiles::Read("CakeDecorator/Episodes", key)->ParseJson());
  return inputs;
}

// A running game.

/// Taps a button that opens a screen, because much is read only when it is shown. The input chooses
/// the button, so that it does the same again.
void LookAround(TestGame& game, std::string_view input) {
  constexpr const char* Buttons[] = {"Team", "Tasks", "Coins/AddCoins", "Events",
                                     "Hearts/AddLives"};
  try {
    Fingertip(game).Tap(Buttons[std::hash<std::string_view>()(input) % std::size(Buttons)]);
  } catch (const std::runtime_error&) {  // a popup covers the button
  }
  game.Step(20);
  UIManager::Instance()->CloseAllPopups();
  game.StepUntil([] { return UIManager::Instance()->PopupCount() == 0; }, 90);
}

void TakeRemoteValues(std::string_view input) {
  TestGame& game = StartedGame::Running();
  LocalRemoteConfig& remote = LocalBackend::Instance().RemoteConfig();
  const Value values = ParseJson(input);
  auto refresh = [&] {
    Clock::SetUtc(Clock::Utc() + 3'600'000);  // remote values are cached for a while
    ExperimentManager::Instance().RefreshRemoteConfig();
    game.Step(6);
  };
  for (const auto& [key, value] : values.Entries())
    remote.Set(key, value.IsMap() || value.IsList() ? WriteJson(value) : value.ToText());
  refresh();
  LookAround(game, input);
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
  LookAround(game, input);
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

/// What makes the game call each function.
const std::map<std::string, void (*)()> Questions = {
    {"dataSync", [] { ThePlayer().DataSync(); }},
    {"LIST_MESSAGES", [] { MailManager::Instance().FetchMail(); }},
    {"LIST_FRIENDS", [] { SocialManager::Instance()->FetchFriends(); }},
    {"getFacebookData", [] { SocialManager::Instance()->GetFacebookData(false); }},
    {"teamGetData", [] { TeamManager::Instance().GetTeamData(); }},
    {"teamEventGetData", [] { TeamManager::Instance().GetTeamEventData(); }},
    {"teamGetMessages", [] { TeamManager::Instance().GetTeamMessages(); }},
    {"teamSearch", [] { TeamManager::Instance().TeamSearch(TeamSearchRequest("Mile")); }}};

void TakeReplies(std::string_view input) {
  TestGame& game = StartedGame::Running();
  LocalFunctions& functions = LocalBackend::Instance().Functions();
  const Value replies = ParseJson(input);
  for (const auto& [name, reply] : replies.Entries()) {
    auto question = Questions.find(name);
    if (question == Questions.end()) continue;
    auto answer = [reply](const ValueMap&) { return FunctionReply{StatusCode::Ok, reply}; };
    for (const LocalFunctions::Function& replacement : {LocalFunctions::Function(answer), {}}) {
      functions.Replace(name, replacement);
      question->second();
      game.Step(6);
      LookAround(game, input);
    }
  }
}

std::vector<std::string> Replies() {
  TestGame& game = StartedGame::Running();
  static std::vector<std::string> inputs;  // static, because the listener stays
  LocalBackend::Instance().Functions().Called.Add([](const FunctionCall& call) {
    LocalBackend& backend = LocalBackend::Instance();
    const Value reply = backend.Cloud().Answer(call, backend.Auth().Token()).Data;
    if (reply.IsMap()) inputs.push_back(WriteJson(ValueMap{{call.Name, reply}}));
  });
  for (const auto& [name, ask] : Questions) ask();
  game.Step(60);
  return std::exchange(inputs, {});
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

const Targets game({{"start", Json, StartWithFiles, FilesOfStart},
                    {"remote", Json, TakeRemoteValues, RemoteValues},
                    {"startup", Json, TakeStartupRecord, StartupRecord},
                    {"replies", Json, TakeReplies, Replies},
                    {"link", Bytes, FollowLink, Links}});

}  // namespace
