#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"

/// Rises with each hit until it bursts. After a turn without a hit it sinks: a layer comes back.
class SouffleBlocker : public MultiLayeredBlocker {
  FIELDS(MultiLayeredBlocker)

 public:
  using MultiLayeredBlocker::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    _matchedLastTurn = false;
    MultiLayeredBlocker::Init(std::move(board), info, placeholder);
  }

  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override {
    _matchedLastTurn = true;
    return MultiLayeredBlocker::Matched(isAdjacentMatch, visualDelay, matchedByBooster);
  }

  Task<float> OnPostTurn() override {
    bool wasHit = std::exchange(_matchedLastTurn, false);
    co_return wasHit || IsDestroyed ? 0 : AddLayer();
  }

  void RaiseCollectionEvent(float delay) override {
    if (_currentLayer == 0) MultiLayeredBlocker::RaiseCollectionEvent(delay);
  }

 protected:
  void OnActivated() override {}

  // Rises at once, however late the hit is seen. Only the burst waits.
  void MatchedEffect(float delay) override {
    MultiLayeredBlocker::MatchedEffect(0);
    if (_currentLayer == 1) PlayStages({.on = "Burst", .delay = delay});
  }

 private:
  static constexpr float SinkSeconds = 0.3f;

  /// Returns the seconds of the sinking.
  float AddLayer() {
    if (_currentLayer == _originalLayerCount || _currentLayer == 0) return 0;
    ShowLayersLeft(++_currentLayer);
    PlayStages({.on = "Sink"});
    return SinkSeconds;
  }

  bool _matchedLastTurn = false;
};
REGISTER(SouffleBlocker)
