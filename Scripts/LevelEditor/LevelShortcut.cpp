#include "Scripts/LevelEditor/LevelShortcut.h"

#include <memory>
#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Board/Pieces/Boosters/Breaker.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelEditor/BoosterList.h"
#include "Scripts/LevelEditor/Files/LevelFiles.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LevelEditor/Sketches/SketchFile.h"

namespace {

void PressPlay(const ShowPlayButtonEvent&) { Events::Raise(PressPlayEvent()); }

void GiveBoosters(const std::vector<BoosterType>& boosters) {
  for (BoosterType type : boosters) {
    if (!Booster::IsUnlimited(type)) PlayerRecord().inventory[ToText(type)]++;
    if (!Breaker::IsKind(type)) ThePlayer().LastPlayedLevel().PrelevelBoosters.push_back(type);
  }
}

void AllowAllBreakers(LevelProfile& level) {
  level.AllowedBoosters.clear();
  for (const BoosterTraits& booster : BoosterTraits::All()) {
    if (booster.IsBreaker()) level.AllowedBoosters.push_back(booster.kind);
  }
}

Task<> EnterAfterStartup(int levelId, std::shared_ptr<LevelProfile> standIn, int seed,
                         std::vector<BoosterType> boosters) {
  co_await Until(
      [] { return GameManager::Exists() && GameManager::Instance()->IsStartUpCompleted(); });
  Events::RemoveListener(&PressPlay);
  GameManager::Instance()->Object()->Add<LevelTestManager>()->Seed = seed;
  ThePlayer().SetHighestCompletedLevelId(levelId - 1);
  LevelManager::Instance().GetLevelProfile(levelId, [=](std::shared_ptr<LevelProfile> level) {
    if (level && standIn) *level = *standIn;
    if (level && !boosters.empty()) AllowAllBreakers(*level);
    BoardPoolingManager::Instance()->PreAllocateLevel = level;
    MetaGameModeUtils::LoadBoardScene(levelId);
    GiveBoosters(boosters);
  });
}

int SeedOf(const std::string& text) {
  int seed = 0;
  if (!ParseNumber(text, seed)) throw std::runtime_error(text + " is no number for a seed");
  return seed;
}

std::shared_ptr<LevelProfile> ReadLevel(const std::string& path) {
  auto level = std::make_shared<LevelProfile>(SketchFile::ReadAnyLevel(path));
  level->SingleLevelData.LevelID = 1;
  return level;
}

}  // namespace

bool LevelShortcut::TakeOption(const std::string& option, const std::string& value) {
  if (option == "--level")
    level = value;
  else if (option == "--seed")
    seed = SeedOf(value);
  else if (option == "--boosters")
    boosters = ReadBoosterList(value);
  else
    return false;
  return true;
}

void LevelShortcut::Take() const {
  int id = 1;
  const bool isId = ParseNumber(level, id);
  if (isId && LevelFiles::PathOf(id).empty())
    throw std::runtime_error("There is no level " + level);
  EnterAfterStartup(id, isId ? nullptr : ReadLevel(level), seed, boosters);
  Events::AddListener(&PressPlay);
  Scenes::Load("FirstScene");
}

void LevelShortcut::Exchange(const std::string& path) {
  BoardManager& board = BoardFinger::Level();
  LevelProfile& played = *LevelManager::Instance().AllLevelInfos();
  played = SketchFile::ReadAnyLevel(path);
  played.SingleLevelData.LevelID = board.CurrentSession()->LevelId();
  board.RestartBoard();
}
