#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "Engine/Content/Template.h"
#include "Engine/Core/Chance.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelEditor/LevelShortcut.h"
#include "Tools/look/Script.h"

namespace {

constexpr const char* Usage =
    "Takes pictures of a scene or template, as a player would see it:\n"
    "  build/play/look Gallery wait 1 shot title tap Play wait 0.5 shot map turn shot wide\n"
    "Without a shot in the script there is one at its end. Options, before the name:\n"
    "  --size WIDTHxHEIGHT  the screen, 1080x1920 if not given\n"
    "  --out FOLDER         for the pictures, build/look if not given\n"
    "  --level ID|FILE      in place of the name: a level, ready for its first tap\n"
    "  --seed NUMBER        of that level's chance, 1 if not given\n"
    "  --boosters A,B       for that level: ROW_BREAKER for the bar, MATCHL_RANDOM_REPLACEMENT "
    "flies in\n"
    "  build/play/look --level 3 shot start cell 0,4 boardsheet move 20 3 auto 5 settle shot "
    "later\n"
    "A SPOT is an object's name or path (Play, Shop/Close), or a point of the picture (540,960).\n";

struct Order {
  ScreenSize size{"1080x1920"};
  std::string folder = Files::Packaged("build/look");
  std::string name;
  LevelShortcut shortcut;
  std::vector<std::string> script;
};

Order ReadOrder(std::vector<std::string> words) {
  Order order;
  auto word = words.begin();
  for (; word != words.end() && word->starts_with("--"); word += 2) {
    if (words.end() - word < 2) throw std::runtime_error("Something is missing after " + *word);
    if (*word == "--size")
      order.size = ScreenSize(word[1]);
    else if (*word == "--out")
      order.folder = std::filesystem::absolute(word[1]);
    else if (!order.shortcut.TakeOption(*word, word[1]))
      throw std::runtime_error("There is no option " + *word + "; --help lists them");
  }
  bool isLevel = order.shortcut.IsWanted();
  if (!isLevel && word == words.end())
    throw std::runtime_error("Which scene or template? --help tells more");
  order.name = isLevel ? "Level" : *word++;
  order.script.assign(word, words.end());
  return order;
}

/// Each time the game is played by somebody new, who leaves nothing behind.
class NewPlayer {
 public:
  NewPlayer() {
    std::string folder = std::filesystem::temp_directory_path() / "look-XXXXXX";
    Files::UseFolder(mkdtemp(folder.data()));
  }
  ~NewPlayer() { std::filesystem::remove_all(Files::Folder()); }
  NewPlayer(const NewPlayer&) = delete;
};

/// A template stands alone before a plain background.
void Show(Engine& engine, const std::string& name) {
  bool isScene = Assets::Has<SceneFile>(name);
  if (!isScene && !Assets::Has<Template>(name))
    throw std::runtime_error("There is no scene or template " + name);
  Scenes::Load(isScene ? name : "Stage");
  engine.RunFrame(0);
  if (isScene) return;
  bool isElement = Assets::Get<Template>(name)->Root().IsElement();
  Templates::Make(name, isElement ? World::FindByName("Canvas") : nullptr);
}

void ShowLevel(Engine& engine, const LevelShortcut& shortcut) {
  shortcut.Take();
  Fingertip finger(engine);
  BoardFinger(finger).AwaitFirstMove();
}

void Play(const Order& order) {
  NewPlayer player;
  Engine engine({.window = OpenWindow(
                     {.width = order.size.width, .height = order.size.height, .offscreen = true})});
  engine.SetWatched(false);
  Clock::UseTurnedTime(1'700'000'000'000);
  Workers::SetInline(true);
  Chance::Seed(1);
  if (order.shortcut.IsWanted())
    ShowLevel(engine, order.shortcut);
  else
    Show(engine, order.name);
  Script script(engine, order.folder);
  script.Play(order.script);
  if (script.Shots() == 0) script.Shoot(order.name);
}

}  // namespace

int main(int count, char** words) {
  std::vector<std::string> all(words + 1, words + count);
  if (all.empty() || all[0] == "--help" || all[0] == "-h") {
    std::printf("%s\n%s", Usage, Script::Help().c_str());
    return all.empty() ? 2 : 0;
  }
  try {
    Play(ReadOrder(all));
  } catch (const std::exception& error) {
    std::fprintf(stderr, "look: %s\n", error.what());
    return 1;
  }
  return 0;
}
