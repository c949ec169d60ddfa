#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "Scripts/App/Singletons.h"
#include "Scripts/Board/Model/BoardPieceInfo.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/UniqueList.h"

class Portal;

/// The one way to everything that the board shows. Its operations return at once; delays are
/// seconds of game time. Completions always come, also when there is nothing to show.
class VFXManager : public SceneSingleton<VFXManager> {
  FIELDS(SceneSingleton<VFXManager>)

 public:
  using Piece = Ref<BoardBaseObject>;
  using Done = std::function<void()>;
  using Color = BoardPieceColor;
  using Positions = std::vector<Vector3>;
  /// When each destination is reached, and last the time of the end.
  using Durations = std::vector<float>;

  /// Silent effects show and play nothing and take no number from any source of chance. They still
  /// answer their durations, call their completions in time, and do what they do to the board.
  static bool IsSilent();
  static void SetSilent(bool silent);

  /// Any effect by name. Without `destroyDelay` it lives as long as the table of effects says.
  void StartBoardPieceBreakingEffect(const std::string& effectName, const Vector3& position,
                                     float delay, const Quaternion& rotation = {},
                                     float destroyDelay = -1,
                                     const Ref<SceneObject>& parent = nullptr,
                                     Color color = Color::NoColor);

  // One piece.
  void StartPieceBreakingEffect(const Vector3& position, Color color, float delay,
                                bool isObjective);
  void ActivatePiece(Piece piece, const std::string& specialActivationEffect = "",
                     Color color = Color::NoColor);
  void ActivatePieceWithBeamBurst(Piece obj, float delay, bool isMatchSix);
  /// Replaces the piece on a bonus creator's cell.
  void BonusCreatorEffect(Piece oldObj, const BoardPieceInfo& pieceToCreate, Ref<Slot> parentSlot);
  /// Answers the name of the clip that it plays.
  std::string Landing(Piece piece);
  /// Ends with the piece shown in `destination`.
  void Teleport(Piece obj, Ref<Portal> entryPortal, Ref<Portal> exitPortal, Ref<Slot> destination,
                Side inletDirection, Side outletDirection, Done onComplete);
  void HintPiece(Piece pieceToHint);
  void StopHintPieces();
  void FadeOutPiece(Piece pieceToFade);

  // Pieces in flight.
  /// The group gathers; then the bonus piece, which is hidden until then, is shown.
  void BonusIntro(Piece bonusPiece, const Pieces& piecesToTween, int level);
  Task<> ShufflePieces(std::vector<std::pair<Piece, Ref<Slot>>> destinations);
  Task<> CreatedPieceMoveTo(Piece newObject, Vector3 startPosition, Vector3 endPosition);
  Task<> PrelevelBoosterEffect(Piece baseObj, Vector3 startPosition, Vector3 destination);
  void InitHotStreakExtraMoveTween(const Vector3& startPosition, int extraMove,
                                   Done onTweenComplete);

  // Bonuses.
  void InitLineBreakerEffect(const std::string& effectName, Direction direction,
                             const Vector3& startPosition, float delay, const std::string& trigger,
                             Color color = Color::NoColor);
  /// `enabledTrails` are the lines beside the centre, each with whether it is horizontal.
  void Init3X3Trails(const Vector3& centerPosition,
                     const std::vector<std::pair<Vector3, bool>>& enabledTrails, float delay,
                     float secondRoundDelay, bool horizontalFirst);
  /// Its ripple locks the cells of `ripplePieces`.
  void InitAoe3Explosion(const Vector3& position, const Positions& affectedSlots, float delay,
                         bool includeSlotActivation, const Pieces& ripplePieces, Piece centerPiece,
                         int layer, float rippleDelay);
  Durations LaunchM5Trails(Piece launchObj, const Positions& destinations, Color color,
                           float delay);
  void M5Explosion(Piece launchObj, Color color, float delay);

  // Combos; `contentIds` name the pictures of the two pieces.
  void InitBonusPieceComboCenter(const Vector3& position,
                                 const std::vector<std::string>& contentIds,
                                 const std::string& trigger, float duration,
                                 const Quaternion& rotation = {});
  void InitBombBombEffect(const Vector3& position, const std::vector<std::string>& contentIds,
                          const std::string& trigger, float duration);
  void FiveAndFive(const Vector3& originPosition, const Vector3& secondPosition, bool isHorizontal,
                   const std::vector<std::string>& contentIds);

  // Blockers.
  void InitCageBlockerBurst(const Vector3& position, float delay);
  void InitBehindBoardBurst(const Vector3& position, int layer, float delay);
  void InitMLayerImmovableBreak(const Vector3& position, int layer, float delay, bool isObjective);
  void InitMLayeredMovableBreak(const Vector3& position, float delay);
  void InitTreasureChestBreakEffect(const Vector3& position, float delay);

  void ShakeCameraEffect(float delay, float scaleRoughness = 1);
};
