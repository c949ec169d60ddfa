#include "Scripts/LevelEditor/Files/LevelFiles.h"

#include <filesystem>

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

namespace fs = std::filesystem;

namespace {

constexpr const char *About = "About", *Packaged = "Content/Levels",
                     *Hosted = "Hosted/Files/Levels";

std::string FileNameOf(int levelId) { return Format("Level{0}.bytes", levelId); }

std::string PathIn(const char* folder, const std::string& file) {
  return Files::Packaged(Format("{0}/{1}", folder, file));
}

std::string ReadLevelFile(const std::string& path) {
  std::string problem;
  std::optional<std::string> text = Files::Read(fs::absolute(path).string(), &problem);
  if (!text) throw std::runtime_error(problem.empty() ? "There is no file " + path : problem);
  return *text;
}

void Show() {
  if (LevelEditorManager::Exists()) LevelEditorManager::Instance()->CurrentBoardIdx = 0;
  Events::Raise(BoardChangesEvent());
  Events::Raise(LevelChangesEvent());
}

}  // namespace

void LevelFiles::Open(const std::string& idOrPath) {
  int id = 0;
  if (!ParseNumber(idOrPath, id)) return OpenText(ReadLevelFile(idOrPath));
  if (std::string path = PathOf(id); !path.empty()) return OpenText(ReadLevelFile(path));
  if (id < 1) throw std::runtime_error("Levels are numbered from 1 on");
  _about.clear();
  LevelManager::Instance().SetCurrentLevel(
      std::make_shared<LevelProfile>(LevelProfile::GenerateRandomLevel(id)));
  Show();
}

void LevelFiles::OpenText(const std::string& text) {
  LevelManager::Instance().ParseLevelFromInput(text);
  _about = ParseJson(text)[About].ToText();
  Show();
}

std::string LevelFiles::PathOf(int levelId) {
  for (const char* folder : {Packaged, Hosted}) {
    std::string path = PathIn(folder, FileNameOf(levelId));
    if (Files::Exists(path)) return path;
  }
  return {};
}

std::string LevelFiles::NameOfFile() {
  return FileNameOf(LevelManager::Instance().AllLevelInfos()->SingleLevelData.LevelID);
}

std::string LevelFiles::Folder() {
  bool isPackaged =
      LevelManager::Instance().AllLevelInfos() && Files::Exists(PathIn(Packaged, NameOfFile()));
  return Files::Packaged(isPackaged ? Packaged : Hosted);
}

std::string LevelFiles::TextOfFile() const {
  std::string level = LevelManager::Instance().ParseLevelToOutput();
  if (_about.empty()) return level;
  ValueMap members{{About, _about}};
  for (const auto& [name, value] : ParseJson(level).Entries()) members[name] = value;
  return WriteJson(members);
}

std::string LevelFiles::ReasonToKeep(const std::string& path) {
  fs::path file = fs::weakly_canonical(path), folder = file.parent_path();
  fs::path project = folder.parent_path().parent_path();  // of Content/Levels
  if (folder.parent_path().filename() == "Files") project = project.parent_path();
  fs::path sketch = project / "Content/Sketches/Levels" / file.stem().replace_extension("sketch");
  bool isMade =
      (folder == project / "Content/Levels" || folder == project / "Hosted/Files/Levels") &&
      fs::exists(sketch);
  if (!isMade) return {};
  return Format("{0} is made from {1}. Delete the sketch first, or choose another folder.",
                file.filename().string(), sketch.string());
}
