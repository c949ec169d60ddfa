#include "Scripts/Board/Model/Objects/RegularPiece.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(RegularPiece)

namespace {

/// Up to this level, a tap on a lone piece shows advice.
constexpr int LastBeginnersLevel = 10;

/// Null for a kind that no group makes.
const char* SymbolEnding(BoardPieceType type) {
  using enum BoardPieceType;
  switch (type) {
    case Gem:
      return "_SYMBOL";
    case HMatchFour:
    case VMatchFour:
      return "_FOUR_SYMBOL";
    case MatchL:
      return "_L_SYMBOL";
    case MatchFive:
      return "_FIVE_SYMBOL";
    case MatchSix:
      return "_SIX_SYMBOL";
    default:
      return nullptr;
  }
}

}  // namespace

void RegularPiece::Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) {
  TakeLookOf(info.Color);
  BoardBaseObject::Init(std::move(board), info, placeholder);
  UpdateSymbol(BoardPieceType::Gem, true);
  ShowSprite(true);
  Sheen(false);
}

void RegularPiece::TakeLookOf(BoardPieceColor color) {
  _contentID = BoardPieceUtilities::GetRegularPieceID(color);
  ShowPicture(_contentID + "_BASE");
}

Task<> RegularPiece::Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) {
  if (IsDestroyed || !GameBoard) co_return;
  MatchedEffect(visualDelay);
  RaiseMatchEvent(true);
  RaiseCollectionEvent(visualDelay);
  auto behind = GameBoard->GetBehindBoardPiece(Info.Row, Info.Column);
  co_await BoardBaseObject::Matched(false, visualDelay, false);
  if (behind) co_await behind->Matched(visualDelay);
}

void RegularPiece::MatchedEffect(float visualDelay) {
  if (SkipEffects) return;
  VFXManager::Instance()->StartPieceBreakingEffect(PlaceOfBreaking(), Info.Color, visualDelay,
                                                   IsObjective());
}

void RegularPiece::RaiseCollectionEvent(float delay) {
  RaiseCollect({.Delay = delay, .Color = Info.Color, .SkipTween = true});
}

void RegularPiece::OnTapRelease() {
  Ref<BoardManager> manager = BoardManager::Instance();
  auto session = manager ? manager->CurrentSession() : nullptr;
  if (session && session->LevelId() <= LastBeginnersLevel) {
    Events::Raise(LevelEvent{.Type = LevelEvent::EventType::SingleTap});
    if (Ref<BoardHUD> display = manager->BoardHUD()) display->ShowTwoBlocksFTUE();
  }
  BoardBaseObject::OnTapRelease();
}

void RegularPiece::ShowSprite(bool show) {
  BoardBaseObject::ShowSprite(show);
  if (_symbolRenderer) _symbolRenderer->SetEnabled(show);
}

void RegularPiece::UpdateSymbol(BoardPieceType type, bool forceRefresh,
                                Ref<SpriteRenderer> specialRenderer) {
  const char* ending = SymbolEnding(type);
  if (!ending || (type == HintedPieceType && !forceRefresh) || !Object()->IsActive()) return;
  HintedPieceType = type;
  const Ref<SpriteRenderer>& symbol = specialRenderer ? specialRenderer : _symbolRenderer;
  if (!symbol || VFXManager::IsSilent()) return;
  symbol->SetSprite(SymbolPicture(BoardPieceUtilities::GetRegularPieceID(Info.Color) + ending));
  symbol->Object()->SetLocalRotation(
      Quaternion::Euler(0, 0, type == BoardPieceType::HMatchFour ? 90 : 0));
  if (!_symbolAnimation) return;
  symbol->Object()->SetLocalScale({1, 1, 1});
  if (!forceRefresh) _symbolAnimation->Play("Gem_Symbol_Appear");
}

Asset<Sprite> RegularPiece::SymbolPicture(const std::string& name) const {
  return ContentSprite(name);
}

void RegularPiece::Sheen(bool turnOn) {
  for (const auto& renderer : {_renderer, _symbolRenderer}) {
    if (renderer) renderer->SetMaterial(turnOn ? _sheenMaterial.Get() : nullptr);
  }
}
