#pragma once

#include <string>
#include <vector>

#include "Scripts/Board/Model/Levels/Level.h"

/// Finds what a designer forgot to set, and pieces that cannot work together. Each check returns
/// whether the level passes, and adds its messages if not.
class LevelUnitTests {
 public:
  /// Clears the lists, then runs all checks; without a board, only those that warn.
  static bool RunTests(const LevelProfile& level);

  // Checks that warn.
  static bool VerfiyBoosters(const LevelProfile& level);
  static bool VerfiyPrelevelBoosters(const LevelProfile& level);
  static bool VerifyOverallDifficultyAssigned(const LevelProfile& level);
  static bool VerifyLossPreventionColors(const LevelProfile& level);
  static bool VerifyLossPreventionObjectives(const LevelProfile& level);

  // Checks that find errors.
  static bool VerifyMaltShakeConditions(const LevelProfile& level);
  static bool VerifyClimbingCollectibleConditions(const LevelProfile& level);
  static bool VerifyGemCollectorConditions(const LevelProfile& level);
  static bool VerifyCompatiblePieceTypeConditions(
      const LevelProfile& level, const std::vector<BoardPieceType>& incompatibleTypes);
  static bool VerifyBehindBoardPieces(const LevelProfile& level);
  static bool VerifyPortals(const LevelProfile& level);
  static bool VerifyGameModeAndObjectives(const LevelProfile& level);

  /// The `pieceTypes` that are placed on the first board, in their order.
  static std::vector<BoardPieceType> GetPieceTypesInLevel(const LevelProfile& level,
                                                          std::vector<BoardPieceType> pieceTypes);

  static inline std::vector<std::string> Errors;    ///< what breaks the level
  static inline std::vector<std::string> Warnings;  ///< what is not set
};
