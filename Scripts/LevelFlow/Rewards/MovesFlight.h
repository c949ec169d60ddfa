#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

class PooledItem;
class TweenPath;

/// Flies the moves that are left after a win across the level's head-up display: pooled objects,
/// with a path each for landscape and portrait screens.
class MovesFlight : public Component {
  FIELDS(Component, _pathLS, _pathP)

 protected:
  const Ref<TweenPath>& Path() const;
  /// Puts a pooled object at the start of the path, above the scrim. None if the pools lack it.
  Ref<PooledItem> TakeItem(const std::string& name);
  /// Ends when the item has arrived.
  Task<> FlyItem(Ref<PooledItem> item);
  void ReturnItems();
  void OnDeactivated() override { ReturnItems(); }

 private:
  Ref<TweenPath> _pathLS, _pathP;
};
