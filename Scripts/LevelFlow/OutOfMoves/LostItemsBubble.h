#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"

/// The thought that Diz has when the player wants to give up: what that would cost him.
class LostItemsBubble : public Component {
  FIELDS(Component, _room, _thinker, _seats, _bubbleLayouts, _bubbleTails, _life)

 public:
  /// Once, with at least one item and the most important one first. It shows those that fit.
  void Show(std::vector<PreFailManager::LostItem> lostItems);

 private:
  void Fill(const std::vector<PreFailManager::LostItem>& lostItems);
  void GrowTails();

  Ref<SceneObject> _room;                          // keeps what else is on the popup from under it
  std::vector<Ref<SceneObject>> _thinker, _seats;  // his parts, and where each goes to make room
  std::vector<Ref<SceneObject>> _bubbleLayouts;    // by the number of items
  std::vector<Ref<SceneObject>> _bubbleTails;
  Ref<Text> _life;  // whether it costs one
};
