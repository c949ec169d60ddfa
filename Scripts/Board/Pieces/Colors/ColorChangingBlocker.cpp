#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/RegularPiece.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Colors/ColorChange.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Pools/BoardSpriteCachers.h"
#include "Scripts/Content/ContentSprite.h"

/// The jawbreaker: plays like a plain piece, but takes a new colour after every turn.
class ColorChangingBlocker : public RegularPiece {
  FIELDS(RegularPiece, _colorChange, _maskSymbolRenderer, _spriteMap)

 public:
  using RegularPiece::Matched;

  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override {
    _colorChange->Finish();
    return RegularPiece::Matched(isAdjacentMatch, visualDelay, matchedByBooster);
  }

  Task<float> OnPostTurn() override {
    if (!IsDestroyed) SwitchColor();
    co_return 0;
  }

  void RaiseCollectionEvent(float delay) override {
    RaiseCollect({.Delay = delay,
                  .SpecialId = _contentID + "_OBJ_" + BoardPieceUtilities::GetColorID(Info.Color),
                  .Color = Info.Color,
                  .SkipTween = true});
  }

  /// While the colour changes, only the new look gets the symbol.
  void UpdateSymbol(BoardPieceType type, bool forceRefresh, Ref<SpriteRenderer>) override {
    RegularPiece::UpdateSymbol(type, forceRefresh,
                               _colorChange->IsChangingColor() ? _maskSymbolRenderer : nullptr);
  }

 protected:
  void TakeLookOf(BoardPieceColor color) override { _colorChange->Show(PictureIn(color)); }

  Asset<Sprite> SymbolPicture(const std::string& name) const override {
    Asset<Sprite> own = _spriteMap.GetSprite(name);
    return own ? own : RegularPiece::SymbolPicture(name);
  }

  void MatchedEffect(float visualDelay) override {
    PlayStages({.delay = visualDelay, .color = Info.Color});
  }

 private:
  Asset<Sprite> PictureIn(BoardPieceColor color) const {
    return ContentSprite(_contentID + "_" + BoardPieceUtilities::GetColorID(color));
  }

  void SwitchColor() {
    _colorChange->Finish();
    Info.Color = BoardPieceUtilities::SpawnRandomColor(GameBoard->BoardColorCumulativeProb);
    _colorChange->Begin(PictureIn(Info.Color), [this] { RefreshSymbol(); });
    RefreshSymbol();
    PlayStages({.on = "Change"});
  }

  void RefreshSymbol() { UpdateSymbol(HintedPieceType, true, nullptr); }

  Ref<ColorChange> _colorChange;
  Ref<SpriteRenderer> _maskSymbolRenderer;
  BoardSpriteMap _spriteMap;  // the symbols that are not those of plain pieces
};
REGISTER(ColorChangingBlocker)
