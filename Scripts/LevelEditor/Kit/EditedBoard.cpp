#include "Scripts/LevelEditor/Kit/EditedBoard.h"

#include "Scripts/LevelEditor/LevelEditorManager.h"

BoardProfile* EditedBoard() {
  auto level = LevelManager::Instance().CurrentLevelInfo();
  int index = LevelEditorManager::Exists() ? LevelEditorManager::Instance()->CurrentBoardIdx : 0;
  return level && index < std::ssize(level->LevelBoards) ? &level->LevelBoards[index] : nullptr;
}
