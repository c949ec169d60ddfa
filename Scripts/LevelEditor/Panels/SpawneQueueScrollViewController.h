#pragma once

#include "Scripts/LevelEditor/Kit/BoardPanel.h"

struct BoardChangesEvent;

/// The pieces that the board's spawners bring first, in this order.
class SpawneQueueScrollViewController : public BoardPanel {
  FIELDS(BoardPanel, _buttons)
  METHODS(AddToQueue)

 public:
  /// Adds the piece that is chosen in the tool rows.
  void AddToQueue();
  void DeletefromQueue(int index);

 protected:
  void OnCreated() override;
  void Draw(BoardProfile& board) override;

 private:
  void OnBoardChanged(const BoardChangesEvent&) { Redraw(); }

  Ref<SceneObject> _buttons;
};
