#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"

/// A rocket, bomb or colour bonus: fires once when it is hit. Its own delays count from the visual
/// delay of that hit, so a chain is seen in the order in which its bonuses reach each other.
class BonusPiece : public BoardBaseObject {
  FIELDS(BoardBaseObject, _sprites)

 public:
  /// The cells that a bonus clears, in the order in which it hits them.
  struct Reach {
    PieceList pieces;
    SlotList slots;
    PieceList ripplePieces;  ///< a bomb shakes them
  };
  /// Nothing for a colour bonus, which leaves its work to a combo piece.
  static Reach GetAffected(const BoardPieceInfo& info, const Board& board);

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  std::string GetObjectiveName() const override;

  using BoardBaseObject::Matched;
  /// Ends when all that it sets off is resolved.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  void RaiseCollectionEvent(float delay) override;
  void DestroyPiece(float delay) override;

  /// Glows while it touches another bonus.
  void UpdateComboHintGlow(bool emit);

  std::string SpecialObjectiveName;       ///< of the piece that a combo turned into this one
  bool FlipDirectionWhenMatched = false;  ///< a rocket that another one has turned

 protected:
  static constexpr const char* RocketObjective = "MATCH_FOUR_PIECE";
  static constexpr const char* BombObjective = "MATCH_L_PIECE";
  static constexpr const char* ColorBonusObjective = "MATCH_FIVE_PIECE";
  /// For how long the cells of a rocket's line stay locked after its start.
  static const float RocketDuration;

  void OnActivated() override {}

  /// A rocket that lies along a line of fire turns, so that it fires across it.
  static void TurnIfAlong(const Ref<BoardBaseObject>& piece, BoardPieceType line);
  static Task<> HitBehind(Ref<Board> board, ObjectInfo cell, float visualDelay);
  void CountAs(const std::string& name, const std::string& picture, BoardPieceColor color,
               float delay) const;
  /// Also when its object is back in the pool already.
  Vector3 Position() const { return IsDestroyed ? _lastPosition : Object()->Position(); }

 private:
  Task<> BonusEffect(float delay);
  Task<> FireRocket(float delay);
  Task<> FireBomb(float delay);
  Task<> FireColorBonus(float delay);

  BoardColorSpriteCacher _sprites;  // of a colour bonus
  Ref<PooledItem> _comboHintGlow;   // none again when it has gone back to its pool
  Vector3 _lastPosition;
  bool _isPieceMatched = false;
};
