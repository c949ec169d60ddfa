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
  /// None, after an error line, for what is no kind.
  static Owner<Booster> Create(BoosterType type);

  /// The kind that stands for a time without limit of this one; the same where there is none.
  static BoosterType UnlimitedAlias(BoosterType type);
  /// The other way round.
  static BoosterType NoUnlimitedAlias(BoosterType type);
  /// The same for the id of an item; one that names no booster stays as it is.
  static std::string NoUnlimitedAlias(const std::string& itemId);
  static bool IsUnlimited(BoosterType type);
  /// Whether the player's time without limit of this kind is running.
  static bool IsActive(BoosterType type);

  BoosterType Type() const { return _type; }
  /// Answers whether it took effect; only then is it spent. `cell` is the one that was tapped, if
  /// it has a target.
  virtual Task<bool> ExecuteBooster(Pieces targets, BoardCoordinates cell) = 0;
  /// Whether it may be aimed at this piece.
  virtual bool AffectedByBooster(BoardBaseObject& piece) const;

 protected:
  /// Spends one of its kind, unless the level is being edited.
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
