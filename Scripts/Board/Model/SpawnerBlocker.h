#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"

class Animator;
class Board;
class SpriteRenderer;

/// The marker above a periodic spawner: shows what it delivers, and moves when it does.
class SpawnerBlocker : public Component {
  FIELDS(Component, _animator, _iconRenderer)

 public:
  void Init(const Ref<Board>& board, const SpawnerInfo& info);
  void Activate();

  SpawnerInfo Info;

 private:
  void UpdateIconSprite();

  Ref<Animator> _animator;
  Ref<SpriteRenderer> _iconRenderer;
};
