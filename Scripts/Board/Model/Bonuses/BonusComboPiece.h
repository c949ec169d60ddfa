#pragma once

#include "Scripts/Board/Model/Bonuses/BonusPiece.h"
#include "Scripts/Board/Model/Bonuses/ComboMatchType.h"

/// Replaces two bonus pieces that fire together, or a colour bonus that fires alone, and plays
/// their combo. Visible for as long as the combo lasts.
class BonusComboPiece : public BonusPiece {
  FIELDS(BonusPiece)

 public:
  using BonusPiece::Init;
  /// Must already be at the cell of `info1`. Shows the picture `contentID`, unless `isPending`.
  void Init(Ref<Board> board, const BoardPieceInfo& info1, const BoardPieceInfo& info2,
            ComboMatchType comboType, bool isPending, const std::string& contentID,
            std::vector<std::string> originContentIds, bool placeholder);

  using BonusPiece::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Counts both origins.
  void RaiseCollectionEvent(float delay) override;
  void DestroyPiece(float delay) override;

  ComboMatchType ComboType = ComboMatchType::None;
  BoardPieceInfo Origin1, Origin2;

 private:
  // Each combo returns the seconds for which the piece stays after the hits are resolved.
  Task<float> Play(float delay);

  // RocketAndBombCombos.cpp
  Task<float> TwoMatchFour();
  Task<float> TwoMatchL();
  Task<float> MatchFourAndL();
  /// The cells of the piece's row or column and of `beside` lines on each side. Turns rockets that
  /// lie along them.
  SlotList AimAlong(BoardPieceType line, int beside) const;

  // ColorBonusCombos.cpp
  Task<float> MatchFiveAndRegular(float delay);
  Task<float> TwoMatchFive();
  /// Turns the pieces of the colour bonus's colour into rockets or bombs, and fires them.
  Task<float> MatchFiveAnd(ComboMatchType partner);
  Task<> DoMatches(Pieces sameColorPieces, std::vector<float> trailETAs, bool intoRockets);
  Pieces PiecesOfItsColor() const;
  std::vector<float> LaunchTrails(const Pieces& targets, float delay);
  Ref<Slot> SlotOf(const ObjectInfo& cell) const;

  /// Whether the piece is the right or the lower one of the pair.
  bool IsSecondOfPair() const;
  /// "L", "R", "T" or "B".
  const char* SideLetter() const;

  bool _isMatched = false;
  bool _isHorizontalMatch = false;
  std::vector<std::string> _originContentIds;  // from left to right, or from top to bottom
  Vector3 _centerPosition;                     // between the two origins
};
