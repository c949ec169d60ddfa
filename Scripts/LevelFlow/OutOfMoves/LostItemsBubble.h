#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"

/// Diz's thought when the player wants to give up: what that would lose.
class LostItemsBubble : public Component {
  FIELDS(Component, _room, _thinker, _seats, _bubbleLayouts, _bubbleTails, _life)

 public:
  /// Call it once, with at least one item, the most important first. Shows those that fit.
  void Show(std::vector<PreFailManager::LostItem> lostItems);

 private:
  void Fill(const std::vector<PreFailManager::LostItem>& lostItems);
  void GrowTails();

  Ref<SceneObject> _room;                          // keeps the popup's other parts away
  std::vector<Ref<SceneObject>> _thinker, _seats;  // Diz's parts, and where each moves to make room
  std::vector<Ref<SceneObject>> _bubbleLayouts;    // by the number of items
  std::vector<Ref<SceneObject>> _bubbleTails;
  Ref<Text> _life;  // whether giving up costs a life
};
