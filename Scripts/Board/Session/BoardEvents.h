#pragma once

// The events that a level raises or listens to.

#include <optional>
#include <string>
#include <typeindex>
#include <vector>

#include "Engine/Math/Rotation.h"
#include "Engine/Math/Vector.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/Board/Model/Bonuses/ComboMatchType.h"

/// The level scene is shown, and its board is being built.
struct BoardSceneLoadedEvent : GameEvent {};
/// The level scene's board has been hidden.
struct BoardSceneUnloadEvent : GameEvent {};
/// The player leaves the level.
struct ExitBoardSceneEvent : GameEvent {};
/// A level is being set up in the scene of the last one.
struct RestartEvent : GameEvent {};

/// The id of the running attempt; empty while there is none.
std::string CurrentLevelAttemptId();

/// Something has happened in the level; each kind fills the fields that it needs.
struct LevelEvent : GameEvent {
  INNER_ENUM(EventType, Start, MovePurchased, LevelComplete, Shuffle, BonusCreatedByMatching,
             BonusPlayed, ComboPlayed, OutOfMoves, Success, Fail, Quit, MlaActivated, LevelUpdate,
             MoveMade, BonusPlaced, SingleTap, BoosterPlayed)
  static LevelEvent OfPlacedBonus(BoardPieceType type) {
    return {.Type = EventType::BonusPlaced, .BonusTypes = {type}};
  }

  EventType Type = EventType::Start;
  int LevelID = 0;
  ComboMatchType ComboType = ComboMatchType::None;
  ::BoosterType BoosterType = ::BoosterType::INVALID;
  int MovesRemaining = 0, MovesMade = 0;
  std::vector<BoardPieceType> BonusTypes;
  ::MetaGameMode MetaGameMode{};
  std::string LeagueId, ProgressEventId, LadderEventId, TenLayerLadderEventId;
  int LeagueLevelDisplayId = 0;
  std::string LevelDifficulty, LevelGameMode;
  int AppliedMoveDelta = 0;
  bool IsSessionAdjustmentApplied = false;
  std::string LevelAttemptId = CurrentLevelAttemptId();
  std::string Variant;
};

/// Raised for the test tools, in place of a `LevelEvent`.
struct LevelStatEvent : GameEvent {
  INNER_ENUM(EventType, Start, Win, Lose)
  EventType Type = EventType::Start;
};

/// The win has been written into the player's record.
struct LevelSuccessEvent : GameEvent {
  int levelId = 0, movesRemaining = 0;
};
struct LevelSuccessDataSyncCompleteEvent : GameEvent {
  bool Success = false;
};
/// The player has won the highest available level.
struct EndOfContentReachedEvent : GameEvent {};

/// Something that may be an objective has been cleared.
struct CollectEvent : GameEvent {
  std::string Name;
  Vector3 Position;
  float Delay = 0;
  std::string SpecialId;  ///< the picture that flies, if not the objective's own
  BoardPieceColor Color = BoardPieceColor::NoColor;
  Quaternion Rotation;
  bool SkipTween = false;  ///< a spark flies in place of the picture
  int IndexOfMultipleEvents = -1, TotalEvents = -1;
};

/// The board's state machine has moved on.
struct BoardStateEvent : GameEvent {
  INNER_ENUM(StateEvent, STATE_CHANGED, FIRST_BOARD_PIECE_SELECTED, PRE_LEVEL_BOOSTERS_COMPLETED,
             MID_LEVEL_BOOSTERS_ADDED, LEAVING_MATCHABLE, LEAVING_INIT)
  template <class State>
  bool Enters() const {
    return Event == StateEvent::STATE_CHANGED && CurrentStateType == typeid(State);
  }

  StateEvent Event = StateEvent::STATE_CHANGED;
  std::optional<std::type_index> PreviousStateType, CurrentStateType;
};

struct BoardStatePauseEvent : GameEvent {
  bool Pause = false;
};
struct BoardHintDisableEvent : GameEvent {
  bool Disable = false;
};

/// Tells the level's head-up display what to show.
struct BoardHUDUpdateEvent : GameEvent {
  INNER_ENUM(UpdateEvent, UPDATE_MOVES, DECREASE_TARGET_COUNT, INCREASE_TARGET_COUNT,
             ENABLE_BOOSTER_BUTTONS, DISABLE_BOOSTER_BUTTONS, ENABLE_PAUSE_BUTTON,
             DISABLE_PAUSE_BUTTON)
  UpdateEvent Event = UpdateEvent::UPDATE_MOVES;
  int Moves = -1;
  std::string Name;
  Vector3 OriginatedPosition;
  Quaternion OriginatedRotation;
  float Delay = 0;
  std::string SpecialId;
};

/// Brings the display's mascot in and out.
struct BoardHUDSkeletonEvent : GameEvent {
  INNER_ENUM(BoardHUDSkeletonState, None, EnterHUD, ExitHUD, StartSlider, StopSlider)
  BoardHUDSkeletonState SkeletonState = BoardHUDSkeletonState::None;
};
