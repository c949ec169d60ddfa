#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Creators/TwoSlotCreator.h"

/// The smoothie machine: every second hit makes three plain pieces of its colour.
class TwoSlotGemCreator : public TwoSlotCreator {
  FIELDS(TwoSlotCreator, colorSprites)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    TwoSlotCreator::Init(std::move(board), info, placeholder);
    if (!HasColor()) DebugLog::LogWarning(_contentID + " has no colour, and makes any");
    colorSprites.UpdateSpriteRenderers(Product().Color);
  }

 protected:
  int LayersOfARound() const override { return 2; }
  BoardPieceInfo Product() const override {
    return {.Color = HasColor() ? Info.Color : BoardPieceColor::RandomColor};
  }

  void MatchedEffect(float delay) override {
    TwoSlotCreator::MatchedEffect(delay);
    if (_currentLayer != LayersOfARound()) BonusEffect(delay);
  }

 private:
  bool HasColor() const { return BoardPieceUtilities::IsRegularColor(Info.Color); }

  BoardColorSpriteCacher colorSprites;
};

REGISTER(TwoSlotGemCreator)
