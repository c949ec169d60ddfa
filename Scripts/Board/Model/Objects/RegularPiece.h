#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// The plain coloured piece. Its symbol shows the bonus that its group would make.
class RegularPiece : public BoardBaseObject {
  FIELDS(BoardBaseObject, _symbolRenderer, _symbolAnimation, _sheenMaterial)

 public:
  using BoardBaseObject::Matched;
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  void RaiseCollectionEvent(float delay) override;
  void OnTapRelease() override;

  void ShowSprite(bool show) override;
  void UpdateSymbol(BoardPieceType type, bool forceRefresh = false,
                    Ref<SpriteRenderer> specialRenderer = nullptr) override;
  /// Switches a tutorial's light that sweeps over the piece.
  void Sheen(bool turnOn);

  BoardPieceType HintedPieceType = BoardPieceType::Gem;

 protected:
  void OnActivated() override {}
  /// Takes the content id and the picture of a colour.
  virtual void TakeLookOf(BoardPieceColor color);
  virtual Asset<Sprite> SymbolPicture(const std::string& name) const;
  virtual void MatchedEffect(float visualDelay);

  Ref<SpriteRenderer> _symbolRenderer;

 private:
  Ref<ClipAnimation> _symbolAnimation;
  Asset<Material> _sheenMaterial;
};
