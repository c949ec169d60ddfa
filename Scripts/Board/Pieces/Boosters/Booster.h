#pragma once

#include <string>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/UniqueList.h"

/// A one-use aid in a level: a `Breaker`, which the player aims, or a `ReplacementBooster`.
class Booster : public Counted {
 public:
  explicit Booster(BoosterType type) : _type(type) {}
  /// None, with an error in the log, for an unknown type.
  static Owner<Booster> Create(BoosterType type);

  /// The kind's unlimited twin, or the kind itself if it has none.
  static BoosterType UnlimitedAlias(BoosterType type);
  /// The kind's limited twin, or the kind itself if it is limited.
  static BoosterType NoUnlimitedAlias(BoosterType type);
  /// The same for an item's id. Ids that name no booster stay as they are.
  static std::string NoUnlimitedAlias(const std::string& itemId);
  static bool IsUnlimited(BoosterType type);
  /// Whether the player has this kind without limit now.
  static bool IsActive(BoosterType type);

  BoosterType Type() const { return _type; }
  /// Returns whether the booster took effect; only then is it spent. `cell` is the tapped cell, if
  /// it is aimed.
  virtual Task<bool> ExecuteBooster(Pieces targets, BoardCoordinates cell) = 0;
  /// Whether the booster may be aimed at this piece.
  virtual bool AffectedByBooster(BoardBaseObject& piece) const;

 protected:
  /// Spends one of this kind, unless the level is being edited.
  void RequestUseBooster() const;

 private:
  BoosterType _type;
};

/// Something has happened to a booster.
struct BoosterEvent : GameEvent {
  INNER_ENUM(EventType, BOOSTER_EXECUTED, PRELEVEL_BOOSTER_BUTTON_CLICKED, BOOSTER_EFFECT_COMPLETED)
  EventType Event = EventType::BOOSTER_EXECUTED;
  ::BoosterType BoosterType = ::BoosterType::INVALID;
};

/// A button of the booster bar has been switched on or off.
struct BoosterUIEvent : GameEvent {
  INNER_ENUM(UpdateEvent, BOOSTER_BUTTON_TOGGLED)
  UpdateEvent Event = UpdateEvent::BOOSTER_BUTTON_TOGGLED;
  Ref<Booster> SelectedBooster;
  bool Enabled = false;
};
