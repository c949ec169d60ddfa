#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

class PooledItem;
class TweenPath;

/// What carries the moves that are left after a win across the level's head-up display: objects of
/// the board's pools, on a path for each way that the screen is held.
class MovesFlight : public Component {
  FIELDS(Component, _pathLS, _pathP)

 protected:
  const Ref<TweenPath>& Path() const;
  /// At the start of the path and above the darkness; none when the pools have no such object.
  Ref<PooledItem> TakeItem(const std::string& name);
  /// Ends when it has arrived.
  Task<> FlyItem(Ref<PooledItem> item);
  void ReturnItems();
  void OnDeactivated() override { ReturnItems(); }

 private:
  Ref<TweenPath> _pathLS, _pathP;
};
