#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Dyes/ColorImprintBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Bursts/ColorImprintBurstEffect.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A scoop of ice cream: one hit gives it a colour, a second one of that colour clears it.
class ColorImprintMovable : public ColorImprintBlocker {
  FIELDS(ColorImprintBlocker, _colorRenderer, _dropletsEffect)

 protected:
  int BlankLayers() const override { return 2; }

  void UpdateSpriteColor(BoardPieceColor color) override {
    bool isBlank = color == BoardPieceColor::NoColor;
    _colorRenderer->SetSprite(ContentSprite(
        isBlank ? _contentID : _contentID + "_" + BoardPieceUtilities::GetColorID(color)));
    if (!isBlank) _dropletsEffect->SetColor(color);
  }

  void BurstEffect(float delay) override {
    Vector3 cell = BoardManager::Instance()->GetBoardPosition(Info.Row, Info.Column);
    VFXManager::Instance()->ColorImprintBurstEffect(DestroyOptions.BurstEffectName, cell,
                                                    Info.Color, delay);
  }

 private:
  Ref<SpriteRenderer> _colorRenderer;
  Ref<ColorImprintBurstEffect> _dropletsEffect;
};

REGISTER(ColorImprintMovable)
