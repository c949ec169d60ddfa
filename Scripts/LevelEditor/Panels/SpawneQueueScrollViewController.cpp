#include "Scripts/LevelEditor/Panels/SpawneQueueScrollViewController.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelEditor/Kit/Rows.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/Panels/QueueButton.h"

REGISTER(SpawneQueueScrollViewController)

void SpawneQueueScrollViewController::OnCreated() {
  Events::AddListener(this, &SpawneQueueScrollViewController::OnBoardChanged);
}

void SpawneQueueScrollViewController::Draw(BoardProfile& board) {
  ClearRows(_buttons);
  for (int i = 0; const BoardPieceInfo& piece : board.SpawnQueue) {
    AddRow<QueueButton>(_buttons)->Init(i++, piece,
                                        Bind([this](int index) { DeletefromQueue(index); }));
  }
}

void SpawneQueueScrollViewController::AddToQueue() {
  auto piece = LevelEditorManager::Instance()->SpawnablePiecefromOptions();
  if (piece) Edit([&](BoardProfile& board) { board.SpawnQueue.push_back(*piece); });
}

void SpawneQueueScrollViewController::DeletefromQueue(int index) {
  Edit([&](BoardProfile& board) {
    if (index < std::ssize(board.SpawnQueue))
      board.SpawnQueue.erase(board.SpawnQueue.begin() + index);
  });
}
