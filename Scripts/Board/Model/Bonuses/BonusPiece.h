#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"

/// A rocket, bomb or colour bonus. Fires once, when it is hit. Its delays count from the visual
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
  /// Empty for a colour bonus, because a combo piece does its work.
  static Reach GetAffected(const BoardPieceInfo& info, const Board& board);

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  std::string GetObjectiveName() const override;

  using BoardBaseObject::Matched;
  /// Ends when all that it sets off is resolved.
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  void RaiseCollectionEvent(float delay) override;
  void DestroyPiece(float delay) override;

  /// Shows whether the piece touches another bonus.
  void UpdateComboHintGlow(bool emit);

  std::string SpecialObjectiveName;       ///< of the piece that a combo turned into this one
  bool FlipDirectionWhenMatched = false;  ///< another rocket has turned this one

 protected:
  static constexpr const char* RocketObjective = "MATCH_FOUR_PIECE";
  static constexpr const char* BombObjective = "MATCH_L_PIECE";
  static constexpr const char* ColorBonusObjective = "MATCH_FIVE_PIECE";
  /// Seconds for which a rocket's line stays locked after the start.
  static const float RocketDuration;

  void OnActivated() override {}

  /// Turns a rocket that lies along a line of fire, so that it fires across.
  static void TurnIfAlong(const Ref<BoardBaseObject>& piece, BoardPieceType line);
  static Task<> HitBehind(Ref<Board> board, ObjectInfo cell, float visualDelay);
  void CountAs(const std::string& name, const std::string& picture, BoardPieceColor color,
               float delay) const;
  /// Also works when the object is back in the pool.
  Vector3 Position() const { return IsDestroyed ? _lastPosition : Object()->Position(); }

 private:
  Task<> BonusEffect(float delay);
  Task<> FireRocket(float delay);
  Task<> FireBomb(float delay);
  Task<> FireColorBonus(float delay);

  BoardColorSpriteCacher _sprites;  // of a colour bonus
  Ref<PooledItem> _comboHintGlow;   // none after it has returned to its pool
  Vector3 _lastPosition;
  bool _isPieceMatched = false;
};
