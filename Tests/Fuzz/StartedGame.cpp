#include "Tests/Fuzz/StartedGame.h"

#include <filesystem>
#include <fstream>

#include "Engine/Content/Bundle.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Settings.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/StoredDocument.h"
#include "Tests/Fuzz/Target.h"
#include "Tests/Scripts/App/StartAs.h"

namespace fs = std::filesystem;

namespace {

constexpr std::size_t LargeFile = 100'000;
constexpr const char* Document = "document";  // the member that holds a stored document
constexpr const char* Today = "2027-03-03T12:00";

/// Bundles of pictures are left empty, because they take most of a start's time.
std::map<std::string, std::string> FilesIn(const std::string& folder) {
  const std::string empty = Bundle::Pack({});
  std::map<std::string, std::string> files;
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
    if (!entry.is_regular_file()) continue;
    const std::string path = fs::relative(entry.path(), folder);
    std::string& file = files[path] = Files::Read(entry.path().string()).value_or("");
    if (path.starts_with(Constants::AssetCachePath) && file.size() > LargeFile) file = empty;
  }
  return files;
}

Value AsJson(const std::string& file) {
  JsonError error;
  Value json = ParseJson(file, &error);
  if (!error) return json;
  try {
    return ValueMap{{Document, StoredDocument::Read(file)}};
  } catch (const std::invalid_argument&) {
    return {};
  }
}

/// Writes without waiting for the disk, unlike `Files::Write`.
void Put(const fs::path& place, const std::string& bytes) {
  fs::create_directories(place.parent_path());
  std::ofstream(place, std::ios::binary) << bytes;
}

/// Runs ten frames a second, because frames take most of a start's time.
bool StepUntil(TestGame& game, const std::function<bool()>& condition) {
  for (int frames = 0; frames < 300 && !condition(); ++frames)
    game.RunFrame(StartedGame::LongFrame);
  return condition();
}

}  // namespace

const std::map<std::string, std::string>& StartedGame::Folder() {
  static const std::map<std::string, std::string> folder = [] {
    TestGame game;
    Require(StartAs(game, "AfterTutorial", {{"--at", Today}}), "The game does not start");
    game.StepSeconds(3);
    game.Hide();
    Settings::Save();
    Files::Flush();
    return FilesIn(Files::Folder());
  }();
  return folder;
}

Value StartedGame::FolderAsJson() {
  Value folder = ValueMap();
  for (const auto& [path, file] : Folder()) {
    const bool isLevel = path.find("/Level_") != std::string::npos;  // a start reads no levels
    if (Value json = AsJson(file); !isLevel && !json.IsNone()) folder[path] = std::move(json);
  }
  return folder;
}

std::string StartedGame::FileOf(const Value& asJson) {
  if (asJson[Document].IsMap()) return StoredDocument::Write(asJson[Document]);
  return asJson.IsText() ? asJson.ToText() : WriteJson(asJson);
}

bool StartedGame::Start(TestGame& game, const std::map<std::string, std::string>& changed) {
  for (const auto& files : {Folder(), changed}) {
    for (const auto& [path, bytes] : files) Put(Files::Folder() + "/" + path, bytes);
  }
  Launch launch;
  launch.playerFolder = Files::Folder();
  launch.TakeOption("--at", Today);
  launch.Begin();
  Heard<ShowPlayButtonEvent> title;
  if (!StepUntil(game, [&] { return title.Count() > 0; })) return false;
  Events::Raise(PressPlayEvent());
  return StepUntil(game, [] { return GameManager::Instance()->IsStartUpCompleted(); });
}

TestGame& StartedGame::Running() {
  constexpr int MostInputs = 2000;
  static TestGame* game = nullptr;  // lasts until the process ends
  static int inputs = 0;
  bool isOnMap = game && GameSceneManager::Exists() &&
                 GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
  if (!isOnMap || ++inputs > MostInputs) {
    delete game;
    game = new TestGame;
    Require(StartAs(*game, "EverythingOpen", {{"--at", Today}}), "The game does not start");
    inputs = 0;
  }
  return *game;
}
