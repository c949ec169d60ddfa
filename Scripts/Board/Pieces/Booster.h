#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/UniqueList.h"

/// A one-use aid in a level. No kind can be made yet.
class Booster : public Counted {
 public:
  explicit Booster(BoosterType type) : _type(type) {}
  static Owner<Booster> Create(BoosterType type) { return nullptr; }

  /// The kind that stands for a time without limit of this one; the same where there is none.
  static BoosterType UnlimitedAlias(BoosterType type);
  static bool IsUnlimited(BoosterType type);
  /// Whether the player's time without limit of this kind is running.
  static bool IsActive(BoosterType type);

  BoosterType Type() const { return _type; }
  /// Answers whether it took effect. `cell` is the one that was tapped, if it has a target.
  virtual Task<bool> ExecuteBooster(Pieces targets, BoardCoordinates cell) = 0;

 private:
  BoosterType _type;
};

/// A button of the booster bar has been switched on or off.
struct BoosterUIEvent : GameEvent {
  INNER_ENUM(UpdateEvent, BOOSTER_BUTTON_TOGGLED)
  UpdateEvent Event = UpdateEvent::BOOSTER_BUTTON_TOGGLED;
  Ref<Booster> SelectedBooster;
  bool Enabled = false;
};
