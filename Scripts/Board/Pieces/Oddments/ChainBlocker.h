#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

class ChainBlockerStem;
class Template;

/// A daisy, linked by stems to those beside it with the same chain id. Each hit plucks a quarter of
/// its petals. When one flower has none left, the whole chain breaks.
class ChainBlocker : public MultiPartBlocker {
 public:
  struct VariantEntry {
    Asset<Sprite> PetalSprite;
    RECORD(PetalSprite)
  };

 private:
  FIELDS(MultiPartBlocker, DestroyChainDelayPerSlot, _bumpDelayPerslot, _stemTemplate,
         _variantOptions, _petalRenderers)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override;
  /// Each flower counts when the chain breaks.
  void RaiseCollectionEvent(float delay) override {}

  /// The whole chain from this flower outwards.
  std::vector<Ref<ChainBlocker>> SortChainsInRippleOrder();

 protected:
  int LayersOf(const BoardPieceInfo& info) const override { return HitsPerFlower; }
  void OnDeactivated() override;
  void MatchedEffect(float delay) override;
  Task<> RemoveLastLayer(float visualDelay) override;
  void ShowLayersLeft(int layers) override;
  void BurstEffect(float delay) override;

 private:
  static constexpr int HitsPerFlower = 4;

  struct ConnectedChainInfo {
    Direction direction;
    Ref<ChainBlocker> flower;
    Ref<ChainBlockerStem> stem;  ///< shared by both ends; none if nothing is shown
  };

  void SetVariantSprites(int chainID);
  void ConnectAdjacentChains();
  Ref<ChainBlockerStem> GrowStem(Direction direction);
  void Bump();
  void ShrinkStems();
  Task<> DestroyChain(float visualDelay, int destroyOrder);

  float DestroyChainDelayPerSlot = 0.2f, _bumpDelayPerslot = 0.1f;
  Asset<Template> _stemTemplate;
  std::vector<VariantEntry> _variantOptions;
  std::vector<Ref<SpriteRenderer>> _petalRenderers;  // the last is plucked first
  std::vector<ConnectedChainInfo> _connections;      // in the order in which they were made
  int _chainID = 0;                                  // the `Layer` of its record
};
