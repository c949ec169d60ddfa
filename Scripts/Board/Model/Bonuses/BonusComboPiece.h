#pragma once

#include "Scripts/Board/Model/Bonuses/BonusPiece.h"
#include "Scripts/Board/Model/Bonuses/ComboMatchType.h"

/// Takes the place of two bonus pieces that fire together, and plays their combo; a colour bonus
/// that fires alone leaves its work to one too. It is seen for as long as its combo lasts.
class BonusComboPiece : public BonusPiece {
  FIELDS(BonusPiece)

 public:
  using BonusPiece::Init;
  /// Stands at the cell of `info1` already. Shows the picture `contentID`, unless it `isPending`.
  void Init(Ref<Board> board, const BoardPieceInfo& info1, const BoardPieceInfo& info2,
            ComboMatchType comboType, bool isPending, const std::string& contentID,
            std::vector<std::string> originContentIds, bool placeholder);

  using BonusPiece::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Counts both of its origins.
  void RaiseCollectionEvent(float delay) override;
  void DestroyPiece(float delay) override;

  ComboMatchType ComboType = ComboMatchType::None;
  BoardPieceInfo Origin1, Origin2;

 private:
  // Each combo answers the seconds for which the piece stays after its hits are resolved.
  Task<float> Play(float delay);

  // RocketAndBombCombos.cpp
  Task<float> TwoMatchFour();
  Task<float> TwoMatchL();
  Task<float> MatchFourAndL();
  /// The cells of the rows, or of the columns, through the piece and up to `beside` away from it.
  SlotList AimAlong(BoardPieceType line, int beside) const;

  // ColorBonusCombos.cpp
  Task<float> MatchFiveAndRegular(float delay);
  Task<float> TwoMatchFive();
  /// With a rocket or a bomb: turns the pieces of its colour into such, and fires them.
  Task<float> MatchFiveAnd(ComboMatchType partner);
  Task<> DoMatches(Pieces sameColorPieces, std::vector<float> trailETAs, bool intoRockets);
  Pieces PiecesOfItsColor() const;
  std::vector<float> LaunchTrails(const Pieces& targets, float delay);
  Ref<Slot> SlotOf(const ObjectInfo& cell) const;

  /// On the right of a horizontal pair, or at the bottom of a vertical one.
  bool IsSecondOfPair() const;
  /// "L", "R", "T" or "B".
  const char* SideLetter() const;

  bool _isMatched = false;
  bool _isHorizontalMatch = false;
  std::vector<std::string> _originContentIds;  // from left to right, or from top to bottom
  Vector3 _centerPosition;                     // between the two origins
};
