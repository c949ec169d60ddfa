#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/Levels/LevelAdjustmentDelta.h"
#include "Scripts/Board/Model/ObjectiveCounts.h"

// A level as plain values: a `LevelProfile` has variants, a variant has boards. The field lists
// give the names in level files, which `LevelDataParser` reads and writes.

struct LevelObjective {
  ObjectiveCounts Objectives;
  int CollectibleMaxAllowedOnBoard = 0;  ///< at once, in `Collection` levels
  int CollectibleInitalCount = 0;        ///< how many of the placed ones stay

  void Reset() { *this = {}; }

  friend bool operator==(const LevelObjective&, const LevelObjective&) = default;
  RECORD(Named(Objectives, "Ob"), Named(CollectibleMaxAllowedOnBoard, "CMA"),
         Named(CollectibleInitalCount, "CIC"))
};

/// One board. Once read or made, all its grids have its size, and each colour has a weight.
struct BoardProfile {
  /// The defaults of a level file. `FixDataAfterDeserialization` adds the grids.
  BoardProfile();
  /// Without any cell, and without a weight for any colour.
  BoardProfile(int rows, int columns);
  /// Plain pieces of all colours on every cell, and spawners along the top.
  static BoardProfile GenerateNewBoard(int rows, int columns);
  /// A new board with the slots of the given one.
  static BoardProfile ClearBoard(const BoardProfile& board);

  /// Fits the grids to the board's size, and the weights to the number of colours.
  void FixDataAfterDeserialization();

  int RowCount, ColumnCount;
  RecordGrid<SlotInfo> Slots;  ///< a cell without one is outside the board
  RecordGrid<BoardPieceInfo> BoardPieces;
  RecordGrid<SpawnerInfo> Spawners;
  RecordGrid<BehindBoardPieceInfo> BehindBoardPieces;
  RecordGrid<AboveBoardPieceInfo> AboveBoardPieces;
  RecordGrid<CollectorInfo> Collectors;
  std::vector<PortalInfo> Portals;
  std::vector<FanInfo> Fans;
  std::vector<float> ColorWeights;         ///< from `Blue` on
  std::vector<BoardPieceInfo> SpawnQueue;  ///< spawned first, in this order
  SpawnTable PresetPieceSpawnPercentage;
  LevelObjective BoardObjectives;

  RECORD(Named(RowCount, "RC"), Named(ColumnCount, "CC"), Named(Slots, "SL"),
         Named(BoardPieces, "BP"), Named(Spawners, "S"), Named(BehindBoardPieces, "BBP"),
         Named(AboveBoardPieces, "ABP"), Named(Collectors, "CL"), Named(Portals, "PO"),
         Named(Fans, "F").Always(), Named(ColorWeights, "CW"), Named(SpawnQueue, "SQ"),
         Named(PresetPieceSpawnPercentage, "PPSP"), Named(BoardObjectives, "LO").Always())
};

/// How many objectives a good player has left, by moves left as text.
using LevelCurve = std::map<std::string, float>;

/// One variant of a level.
struct SingleLevelProfile {
  /// What a remote adjustment changes.
  struct Adjustable {
    int moves = 0;
    LevelObjective objectives;
    std::vector<float> colorWeights;
  };

  static SingleLevelProfile GenerateRandomLevel(int levelId);

  /// The board that is played. Every level that was read or generated has one.
  const BoardProfile& FirstBoard() const { return LevelBoards.at(0); }
  BoardProfile& FirstBoard() { return LevelBoards.at(0); }
  ObjectiveCounts GetTotalTargets() const { return FirstBoard().BoardObjectives.Objectives; }
  /// Whether the level asks for collectibles and something else.
  bool IsMixedGameMode() const;
  /// A copy without what is set at run time, to begin another variant.
  SingleLevelProfile CopyOfDesign() const;

  int LevelID = 0;
  std::vector<BoardProfile> LevelBoards;
  int Moves = 30;
  GameMode GameType = GameMode::None;
  std::vector<float> LossPreventionColorWeights;
  std::optional<LevelObjective> LossPreventionObjectives;
  int PrelevelBoosterMovesDelay = 0;  ///< moves made before the pre-level boosters are placed
  LevelVariant Variant = LevelVariant::BASE;

  // Set when the level is prepared for play.
  int AppliedMoveDelta = 0;  ///< moves added by the remote adjustment
  std::optional<LevelAdjustmentDelta> RemoteConfigAdjustment;
  std::optional<Adjustable> Unadjusted;     ///< as it was before the remote adjustment
  int LevelMoveAdjustment = 0;              ///< moves added after many attempts
  std::optional<LevelCurve> DLTLevelCurve;  ///< set if this attempt is tuned move by move

  RECORD(Named(LevelID, "LevelID").Always(), Named(LevelBoards, "LB").Always(),
         Named(Moves, "M").Always(), Named(GameType, "GT"),
         Named(LossPreventionColorWeights, "LPCW").Always(),
         Named(LossPreventionObjectives, "LPO").Always(),
         Named(PrelevelBoosterMovesDelay, "PBMD").Always(), Named(Variant, "Variant").Always(),
         Named(AppliedMoveDelta, "AppliedMoveDelta").Always(),
         Named(RemoteConfigAdjustment, "RemoteConfigAdjustment").Always(),
         Named(LevelMoveAdjustment, "LevelMoveAdjustment").Always(),
         Named(DLTLevelCurve, "DLTLevelCurve").Always(), Unsaved(Unadjusted))
};

/// The content of one level file.
struct LevelProfile {
  static LevelProfile GenerateRandomLevel(int levelId);

  /// The base if the level lacks this variant.
  const SingleLevelProfile& operator[](LevelVariant variant) const;
  SingleLevelProfile& operator[](LevelVariant variant);
  void SetVariant(LevelVariant variant, SingleLevelProfile record);
  /// Adds a plain board as a variant that the level lacks.
  void CreateLevelVariantData(LevelVariant variant);
  /// `BASE`, then the level's other variants.
  std::vector<LevelVariant> VariantTypes() const;

  int GetPrelevelBoosterMovesDelay(LevelVariant variant) const;
  void SetPrelevelBoosterMovesDelay(int movesDelay, LevelVariant variant);

  // Each of these changes all variants, in memory only.
  void ApplyConfigAdjustment(const LevelAdjustmentDelta& delta);
  void ClearConfigAdjustment();
  void ApplyLevelMoveAdjustment(int adjustment);
  void ClearLevelMoveAdjustment();

  SingleLevelProfile SingleLevelData;  ///< the base variant
  int OverallDifficulty = 0;           ///< a `DifficultyVariations`
  bool IsHard = false;                 ///< for the editor; the game asks `LevelManager`
  std::vector<BoosterType> AllowedBoosters, PrelevelBoosters;
  int PrelevelBoosterMovesDelay = 0;
  std::map<LevelVariant, SingleLevelProfile> LevelVariants;  ///< never `BASE`

  RECORD(Named(SingleLevelData, "LD").Always(), Named(OverallDifficulty, "OD").Always(),
         Named(IsHard, "IH").Always(), Named(AllowedBoosters, "AB"), Named(PrelevelBoosters, "PB"),
         Named(PrelevelBoosterMovesDelay, "PBMD").Always(),
         Named(LevelVariants, "LevelVariants").Always())
};
