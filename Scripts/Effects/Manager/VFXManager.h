#pragma once

#include <functional>
#include <string>
#include <unordered_set>
#include <utility>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Math/Curve.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/UniqueList.h"
#include "Scripts/Board/Session/Pools/PooledItem.h"

class Animator;
class BoosterEffect;
class ClipAnimation;
class FlightTarget;
class PieceFader;
class Portal;
class SpriteRenderer;
enum class BoosterType : int;
struct Clip;

struct CameraShakeParams {
  float magnitude = 0.13f;  ///< in cells
  float roughness = 1;      ///< how fast it trembles
  float fadeIn = 0.02f, fadeOut = 0.35f;
  float duration = 0.1f;  ///< until it fades out
  RECORD(magnitude, roughness, fadeIn, fadeOut, duration)
};

/// How an effect is shown, apart from its position.
struct EffectOptions {
  BoardPieceColor color = BoardPieceColor::NoColor;
  Quaternion rotation;
  Ref<SceneObject> parent;
  float destroyDelay = -1;  ///< for an effect whose row has no lifetime
};

/// Shows what happens on the board. Functions return at once; delays are in seconds of game time.
/// Completions are always called, even if there is nothing to show.
class VFXManager : public SceneSingleton<VFXManager> {
  FIELDS(SceneSingleton<VFXManager>, _animationsClips, _cameraShakeParams)

 public:
  using Piece = Ref<BoardBaseObject>;
  using Done = std::function<void()>;
  using Color = BoardPieceColor;
  using Positions = std::vector<Vector3>;
  /// When each destination is reached, and last, when the effect ends.
  using Durations = std::vector<float>;

  /// Silent effects show and play nothing, and draw random numbers only where a comment says so.
  /// They still return durations, call completions in time, and change the board.
  static bool IsSilent();
  static void SetSilent(bool silent);

  // The basis of all other functions.
  /// Shows an effect of the `EffectTable` now, with its sound. None if silent, or if the pools lack
  /// it.
  static Ref<PooledItem> Spawn(const std::string& name, const Vector3& position,
                               const EffectOptions& options = {});
  template <class T>
  static Ref<T> Spawn(const std::string& name, const Vector3& position,
                      const EffectOptions& options = {}) {
    Ref<PooledItem> item = Spawn(name, position, options);
    return item ? item->Get<T>() : nullptr;
  }
  /// Shows an effect on a piece, which goes back to its pool with the piece's effects.
  static Ref<PooledItem> Attach(const Piece& piece, const std::string& name,
                                Color color = Color::NoColor);
  /// Calls at once if there is no delay.
  void DelayCall(Done call, float delay);
  /// Drops the call if the piece goes back to its pool first.
  void DelayCall(const Piece& piece, Done call, float delay);
  void PlaySound(AudioIdentifier sound, float delay = 0);
  /// Without `forcePlay`, a running clip goes on instead.
  void PlayAnimationAfterWait(const Ref<ClipAnimation>& animation, const std::string& clipName,
                              float delay, bool forcePlay);
  static void IncreaseSortingOrder(const Ref<SceneObject>& object, int by);
  static void DecreaseSortingOrder(const Ref<SceneObject>& object, int by);
  const std::vector<Asset<Clip>>& GetAllAnimationClips() const { return _animationsClips; }
  /// At the end of a level, drops all delayed calls, routines and hints.
  void CleanUp();
  /// Called by the pool when it has taken the object back.
  void RemoveEffect(const PooledItem& effect) { _activeEffects.erase(&effect); }

  /// Shows any effect. When many of these run at once, new ones show less detail.
  void StartBoardPieceBreakingEffect(const std::string& effectName, const Vector3& position,
                                     float delay, const Quaternion& rotation = {},
                                     float destroyDelay = -1,
                                     const Ref<SceneObject>& parent = nullptr,
                                     Color color = Color::NoColor);
  /// Lets the caller place the effect, which always shows all its detail.
  void StartBoardPieceBreakingEffect(const std::string& effectName, float delay,
                                     std::function<void(Ref<SceneObject>)> onEffectStart,
                                     float destroyDelay = -1, Color color = Color::NoColor);
  /// `variantIdx` counts the pictures of the `TextureSheetVariantSwapper` from 1.
  void StartVariantBreakingEffect(const std::string& effectName, int variantIdx,
                                  const Vector3& position, float delay,
                                  const Quaternion& rotation = {}, float destroyDelay = -1);

  // Effects of one piece.
  void InitSlotActivationFlash(const Positions& positions, float delay);
  void InitTransformationFlash(const Vector3& position, float delay);
  void TransformPieceColorBurst(Piece obj, float delay, Color effectColor);
  void ActivateMatchSix(Piece piece, float delay);
  /// A colour bonus gets ready to fire.
  void MatchFiveOrSixInitiation(Piece obj, Color color, bool isGolden, bool isSecondTime);
  /// Takes one colour off a piece that has two. Returns the seconds that this takes after `delay`.
  float TurnColorOff(Ref<SpriteRenderer> renderer, Ref<Animator> animator,
                     const std::string& trigger, float delay, Color color = Color::NoColor);
  void StartPieceBreakingEffect(const Vector3& position, Color color, float delay,
                                bool isObjective);
  void ActivatePiece(Piece piece, const std::string& specialActivationEffect = "",
                     Color color = Color::NoColor);
  void ActivatePieceWithBeamBurst(Piece obj, float delay, bool isMatchSix);
  /// Replaces the piece on a bonus creator's cell.
  void BonusCreatorEffect(Piece oldObj, const BoardPieceInfo& pieceToCreate, Ref<Slot> parentSlot);
  /// Returns the name of the clip that it plays.
  std::string Landing(Piece piece);
  /// Ends with the piece shown in `destination`.
  void Teleport(Piece obj, Ref<Portal> entryPortal, Ref<Portal> exitPortal, Ref<Slot> destination,
                Side inletDirection, Side outletDirection, Done onComplete);
  void HintPiece(Piece pieceToHint);
  void StopHintPieces();
  void FadeOutPiece(Piece pieceToFade);

  // Pieces in flight.
  /// Gathers the group, then shows the bonus piece, which is hidden until then.
  void BonusIntro(Piece bonusPiece, const Pieces& piecesToTween, int level);
  Task<> ShufflePieces(std::vector<std::pair<Piece, Ref<Slot>>> destinations);
  Task<> CreatedPieceMoveTo(Piece newObject, Vector3 startPosition, Vector3 endPosition,
                            float duration = -1, Curve moveCurve = {});
  Task<> PrelevelBoosterEffect(Piece baseObj, Vector3 startPosition, Vector3 destination);
  void InitHotStreakExtraMoveTween(const Vector3& startPosition, int extraMove,
                                   Done onTweenComplete);

  // Flights to the head-up display and across the board. `index` counts from 1 to `total`.
  void InitGingerbreadManEffect(const Vector3& startPos, const FlightTarget& destPos, int index,
                                int total, Done onComplete);
  void InitClimbingCollectibleEffect(const Vector3& startPos, const FlightTarget& destPos,
                                     int index, int total, Done onComplete);
  void InitColossalEffect(const Vector3& startPos, const FlightTarget& destPos, int index,
                          int total, Done onComplete);
  /// Draws one number for each seeker from the level's stream, also when silent.
  Durations LaunchObjectSeekerTrails(const Vector3& launchPosition, const Positions& destinations,
                                     int chainCount, float delay, int sortingOrder);
  void InitPostLevelWinTrail(const Vector3& startPosition, const Vector3& destination,
                             Done onTweenEnds);

  // Bonuses.
  void InitLineBreakerEffect(const std::string& effectName, Direction direction,
                             const Vector3& startPosition, float delay, const std::string& trigger,
                             Color color = Color::NoColor);
  /// `enabledTrails` are the lines beside the centre, each with whether it is horizontal.
  void Init3X3Trails(const Vector3& centerPosition,
                     const std::vector<std::pair<Vector3, bool>>& enabledTrails, float delay,
                     float secondRoundDelay, bool horizontalFirst);
  /// The ripple locks the cells of `ripplePieces`.
  void InitAoe3Explosion(const Vector3& position, const Positions& affectedSlots, float delay,
                         bool includeSlotActivation, const Pieces& ripplePieces, Piece centerPiece,
                         int layer, float rippleDelay);
  Durations LaunchM5Trails(Piece launchObj, const Positions& destinations, Color color,
                           float delay);
  void M5Explosion(Piece launchObj, Color color, float delay);
  /// Draws one number for each trail from the persistent stream, also when silent.
  Durations LaunchM6Trails(Piece launchObj, const Positions& destinations, Color color,
                           float delay);
  /// `destinations` include the piece at `origin`.
  Durations CreateArcs(Piece launchObj, BoardCoordinates origin, const Pieces& destinations,
                       Color color, float delay);
  Durations InitGumballExplosionEffect(const Vector3& centerPosition, const Pieces& allPieces,
                                       float delay);

  // Combos; `contentIds` name the pictures of the two pieces.
  void InitBonusPieceComboCenter(const Vector3& position,
                                 const std::vector<std::string>& contentIds,
                                 const std::string& trigger, float duration,
                                 const Quaternion& rotation = {});
  void InitBombBombEffect(const Vector3& position, const std::vector<std::string>& contentIds,
                          const std::string& trigger, float duration);
  /// The combo's rocket or bomb jumps into the colour bonus.
  void MergeIntoColorBonus(const std::string& contentId, const Vector3& start,
                           const Vector3& destination);
  void FiveAndFive(const Vector3& originPosition, const Vector3& secondPosition, bool isHorizontal,
                   const std::vector<std::string>& contentIds);
  void FiveAndSix(const Vector3& originPosition, const Vector3& secondPosition, bool isHorizontal,
                  Color sprinkleColor, Color gumballColor, const std::string& triggerName);
  void SixAndSix(bool isSecondRound, const std::vector<std::string>& spriteIds);

  // Blockers.
  void InitCageBlockerBurst(const Vector3& position, float delay);
  void InitCollectorBurst(const Vector3& position);
  void InitBehindBoardBurst(const Vector3& position, int layer, float delay);
  void InitMLayerImmovableBreak(const Vector3& position, int layer, float delay, bool isObjective);
  void InitMLayeredMovableBreak(const Vector3& position, float delay);
  void InitTreasureChestBreakEffect(const Vector3& position, float delay);

  // Boosters.
  /// Shows a breaker's effect; does nothing for other boosters. At its end, or at once if it cannot
  /// be shown, calls `onComplete` and raises `BOOSTER_EFFECT_COMPLETED`. `onEvent` is called when
  /// it strikes.
  Ref<BoosterEffect> InitBoosterEffect(BoosterType type, const Vector3& position,
                                       Done onComplete = {}, Done onEvent = {},
                                       const Ref<SceneObject>& parent = nullptr);

  // Sweets.
  /// Returns the seconds until the lighthouse is gone, drawn from the persistent stream also when
  /// silent.
  float InitLighthousesBurst(float delay, const Ref<Animator>& animator);
  /// Refreshes the counter of moves when the flight has landed.
  void InitPlusMovesEffect(float delay, const Vector3& startPosition, int count);
  /// The macaron of this layer tumbles from its cart.
  void InitSuitcaseDropAnimation(const Vector3& position, int layer, float delay);
  void InitSuitcaseCartOffscreenEffect(const Ref<Slot>& slot, float delay);

  // Pieces that make or change others.
  /// Shows a hit on a gift box that has `layer` layers.
  void InitTreasureChestLayerEffect(const Vector3& position, const Ref<ClipAnimation>& animation,
                                    int layer, float delay);
  void ColorImprintBurstEffect(const std::string& effectName, const Vector3& position, Color color,
                               float delay);

  // The camera.
  void ShakeCameraEffect(float delay, float scaleRoughness = 1);

 private:
  static constexpr std::size_t LOD_THRESHOLD = 10;

  Task<> CallActionAfterWait(float delay, Done call);
  void InitEffectAfterWait(const std::string& name, const Vector3& position, float delay,
                           const EffectOptions& options, std::function<void(PooledItem&)> prepare);
  void AddEffect(const PooledItem& effect);
  void ExplosionRippleEffect(const Pieces& affectedPieces, ObjectInfo center, float delay,
                             int centerLayer);
  void Ripple(const Piece& piece, ObjectInfo center, int centerLayer);
  void LaunchTrail(const std::string& name, Color color, const Vector3& start,
                   const Vector3& destination, float delay, float flight);

  std::vector<Asset<Clip>> _animationsClips;
  CameraShakeParams _cameraShakeParams;
  std::vector<Ref<PieceFader>> _hintedPieces;
  std::unordered_set<const PooledItem*> _activeEffects;
};
