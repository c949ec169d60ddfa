#include "Scripts/Board/Model/Bonuses/BonusComboPiece.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/SceneObjectUtils.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(BonusComboPiece)

using enum ComboPiece;

void BonusComboPiece::Init(Ref<Board> board, const BoardPieceInfo& info1,
                           const BoardPieceInfo& info2, ComboMatchType comboType, bool isPending,
                           const std::string& contentID, std::vector<std::string> originContentIds,
                           bool placeholder) {
  SceneObjectUtils::SetSceneObjectLayerRecursively(Object(), Constants::EffectsRaycastLayerName);
  _isMatched = false;
  ComboType = comboType;
  Origin1 = info1;
  Origin2 = info2;

  BoardPieceInfo own = Origin1;
  own.Type = BoardPieceType::BonusCombo;
  own.IsMatchable = false;
  if (Origin1.Type == BoardPieceType::MatchFive)
    own.Color = Origin1.SecondaryColor;
  else if (Origin2.Type == BoardPieceType::MatchFive)
    own.Color = Origin2.SecondaryColor;
  BonusPiece::Init(board, own, placeholder);
  UpdateSprite(contentID.empty() ? Asset<Sprite>() : ContentSprite(contentID));
  ShowSprite(!isPending);

  _isHorizontalMatch = Origin1.Row == Origin2.Row;
  _originContentIds = std::move(originContentIds);
  if (IsSecondOfPair()) std::ranges::reverse(_originContentIds);
  _centerPosition = Lerp(Position(), SlotOf(Origin2)->Object()->Position(), 0.5f);
}

Task<> BonusComboPiece::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (std::exchange(_isMatched, true)) co_return;
  float end = co_await Play(visualDelay) + visualDelay;
  Ref<Board> board = GameBoard;
  if (!board) co_return;  // the level was left while the trails flew
  ObjectInfo secondCell = Origin2;
  co_await BonusPiece::Matched(false, end, false);
  co_await HitBehind(board, secondCell, end);
}

Task<float> BonusComboPiece::Play(float delay) {
  using enum ComboMatchType;
  if (ComboType == (Regular | MatchFive)) co_return co_await MatchFiveAndRegular(delay);
  switch (ComboMatchTypeUtilities::GetComboPiece(ComboType)) {
    case TWO_ROCKET:
      co_return co_await TwoMatchFour();
    case TWO_LAVA:
      co_return co_await TwoMatchL();
    case ROCKET_LAVA:
      co_return co_await MatchFourAndL();
    case TWO_SPRINKLES:
      co_return co_await TwoMatchFive();
    case SPRINKLES_ROCKET:
      co_return co_await MatchFiveAnd(MatchFour);
    case SPRINKLES_LAVA:
      co_return co_await MatchFiveAnd(MatchL);
    case NONE:
      co_return 0.f;
  }
}

void BonusComboPiece::RaiseCollectionEvent(float delay) {
  struct Objective {
    std::string name, picture;
  };
  auto colorBonusOf = [](BoardPieceColor color) {
    return Objective{ColorBonusObjective,
                     BoardPieceUtilities::GetRainbowPieceID(BoardPieceType::MatchFive, color)};
  };
  auto count = [&](const Objective& first, const Objective& second) {
    for (const Objective* one : {&first, &second})
      CountAs(one->name, one->picture, BoardPieceColor::NoColor, delay);
  };
  const Objective rocket{RocketObjective, "V_MATCH_FOUR_PIECE"};
  const Objective bomb{BombObjective, BombObjective};

  switch (ComboMatchTypeUtilities::GetComboPiece(ComboType)) {
    case TWO_ROCKET:
      return count(rocket, rocket);
    case TWO_LAVA:
      return count(bomb, bomb);
    case ROCKET_LAVA:
      return count(rocket, bomb);
    case TWO_SPRINKLES:
      return count(colorBonusOf(Origin1.SecondaryColor), colorBonusOf(Origin2.SecondaryColor));
    case SPRINKLES_ROCKET:
      return count(rocket, colorBonusOf(Info.Color));
    case SPRINKLES_LAVA:
      return count(colorBonusOf(Info.Color), bomb);
    case NONE:
      return;  // a colour bonus that fires alone has counted itself
  }
}

void BonusComboPiece::DestroyPiece(float delay) {
  // A colour bonus that made rockets or bombs bursts this much after its combo ends.
  constexpr float UntilBurst = Constants::IdolExplosionWait - Constants::IdolExplosionDuration;
  BonusPiece::DestroyPiece(delay + UntilBurst);
}

Ref<Slot> BonusComboPiece::SlotOf(const ObjectInfo& cell) const {
  return GameBoard->GetSlot(cell.Row, cell.Column);
}

bool BonusComboPiece::IsSecondOfPair() const {
  return _isHorizontalMatch ? Origin1.Column > Origin2.Column : Origin1.Row < Origin2.Row;
}

const char* BonusComboPiece::SideLetter() const {
  if (_isHorizontalMatch) return IsSecondOfPair() ? "R" : "L";
  return IsSecondOfPair() ? "B" : "T";
}
