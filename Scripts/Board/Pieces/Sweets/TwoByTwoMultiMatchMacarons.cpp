#include "Engine/Data/Register.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Board/Model/Objects/MultiSlotMatchHandler.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A cart with a macaron for each layer. Each of its four cells takes one hit per turn, and each
/// hit a macaron. The empty cart rolls away.
class TwoByTwoMultiMatchMacarons : public MultiLayeredBlocker, public IMultiSlotMatched {
  FIELDS(MultiLayeredBlocker, _trayRenderer, _layerRenderers, _destroyDelay)

 public:
  using MultiLayeredBlocker::Matched;

  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiLayeredBlocker::Init(std::move(board), info, placeholder);
    if (!MacaronOf(_currentLayer))
      DebugLog::LogWarning(Format("{0} has no picture of {1} layers", _contentID, _currentLayer));
    _trayRenderer->SetEnabled(true);
    for (int layer = 1; MacaronOf(layer); ++layer)
      MacaronOf(layer)->SetEnabled(layer <= _currentLayer);
    _matchHandler = MultiSlotMatchHandler(OccupiedSlots);
  }

  Task<> Matched(int row, int column, float visualDelay, bool, bool) override {
    return _matchHandler.Matched(row, column) ? Matched(false, visualDelay, false) : DoneTask();
  }

  bool CanMultiMatchPerTurn() const override { return true; }
  bool CanMatchAtSlot(int row, int column) const override {
    return _matchHandler.CanMatchAtSlot(row, column);
  }

  void OnMatchingTurnEnd() override {
    MultiLayeredBlocker::OnMatchingTurnEnd();
    _matchHandler.OnMatchingTurnEnd();
  }

  /// The taken macaron flies to the counter.
  void RaiseCollectionEvent(float delay) override {
    int layer = _currentLayer + 1;
    Events::Raise(CollectEvent{.Name = _contentID,
                               .Position = PlaceOf(layer),
                               .Delay = delay,
                               .SpecialId = Format("{0}_OBJ_{1}", _contentID, layer)});
  }

 protected:
  void OnActivated() override {}

  void MatchedEffect(float delay) override {
    MultiLayeredBlocker::MatchedEffect(delay);
    if (!IsObjective())
      VFXManager::Instance()->InitSuitcaseDropAnimation(PlaceOf(_currentLayer), _currentLayer,
                                                        delay);
    DelayCall([this, layer = _currentLayer] { TakeOff(layer); }, delay);
  }

  Task<> RemoveLastLayer(float visualDelay) override {
    VFXManager::Instance()->InitSuitcaseCartOffscreenEffect(OccupiedSlots.front(), visualDelay);
    BoardPieceUtilities::LockSlots(OccupiedSlots, visualDelay + _destroyDelay);
    return MultiLayeredBlocker::RemoveLastLayer(visualDelay + _destroyDelay);
  }

 private:
  /// None for a layer that the cart has no room for.
  Ref<SpriteRenderer> MacaronOf(int layer) const {
    return layer >= 1 && layer <= std::ssize(_layerRenderers) ? _layerRenderers[layer - 1]
                                                              : nullptr;
  }

  Vector3 PlaceOf(int layer) const {
    return (MacaronOf(layer) ? MacaronOf(layer)->Object() : Object())->Position();
  }

  void TakeOff(int layer) {
    AnimationPlay(Constants::TwoByTwoMatchedAnimation);
    if (MacaronOf(layer)) MacaronOf(layer)->SetEnabled(false);
    if (layer == 1) _trayRenderer->SetEnabled(false);  // the cart that leaves is an effect
  }

  Ref<SpriteRenderer> _trayRenderer;
  std::vector<Ref<SpriteRenderer>> _layerRenderers;
  float _destroyDelay = 0;
  MultiSlotMatchHandler _matchHandler;
};
REGISTER(TwoByTwoMultiMatchMacarons)
