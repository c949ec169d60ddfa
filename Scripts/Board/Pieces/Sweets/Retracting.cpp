#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A waffle iron with a line of waffles, one for each layer. A hit draws the line in by one, and so
/// frees its farthest cell. The last waffle takes the iron with it.
class Retracting : public MultiLayeredBlocker {
  FIELDS(MultiLayeredBlocker, _boxCollider, _iron, _line, _childRenderers, _layerBreakDelay,
         _destroyBlockerDelay)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    MultiLayeredBlocker::Init(std::move(board), info, placeholder);
    if (_currentLayer > std::ssize(_childRenderers))
      DebugLog::LogWarning(Format("{0} has no picture of {1} layers", _contentID, _currentLayer));
    ShowWaffles(_currentLayer);
    RotateChildren();
    UpdateCollider();
  }

  void RaiseCollectionEvent(float delay) override {
    MultiLayeredBlocker::RaiseCollectionEvent(
        delay + (_currentLayer == 0 ? _destroyBlockerDelay : _layerBreakDelay));
  }

 protected:
  void OnActivated() override {}

  void MatchedEffect(float delay) override {
    MultiLayeredBlocker::MatchedEffect(delay);
    if (VFXManager::IsSilent()) return;
    DelayCall([this] { DrawLineIn(); }, delay);
    DelayCall([this] { ShowWaffles(_wafflesShown - 1); }, delay + _layerBreakDelay);
  }

  void RemoveLayer(float visualDelay) override {
    MultiLayeredBlocker::RemoveLayer(visualDelay);
    UpdateBoardFootprint(visualDelay + _layerBreakDelay);
  }

  Task<> RemoveLastLayer(float visualDelay) override {
    UpdateBoardFootprint(visualDelay + _layerBreakDelay);
    BoardPieceUtilities::LockSlots(OccupiedSlots, visualDelay + _destroyBlockerDelay);
    return MultiLayeredBlocker::RemoveLastLayer(visualDelay + _destroyBlockerDelay);
  }

 private:
  /// The piece is turned into its direction. Its pictures are turned back, because the light on
  /// them must not turn.
  void RotateChildren() {
    Quaternion upright = Quaternion::Euler(0, 0, 90.f * static_cast<int>(Info.PieceDirection));
    _iron->SetLocalRotation(upright);
    for (const Ref<SpriteRenderer>& waffle : _childRenderers)
      waffle->Object()->SetLocalRotation(upright);
  }

  void UpdateCollider() {
    auto waffles = static_cast<float>(_currentLayer);
    _boxCollider->SetSize({waffles + 1, 1});
    _boxCollider->SetOffset({waffles / 2, 0});
  }

  void UpdateBoardFootprint(float delay) {
    UpdateCollider();
    if (OccupiedSlots.size() < 2) return;
    Ref<Slot> farthest = OccupiedSlots.back();
    OccupiedSlots.pop_back();
    farthest->PieceDestroyedThisTurn = true;
    farthest->LockSlot(delay);
    GameBoard->SetPiece(farthest->Info.Row, farthest->Info.Column, nullptr);
    GameBoard->UnblockSlot(farthest->Info.Row, farthest->Info.Column);
  }

  void DrawLineIn() {
    Motions::MoveLocalTo(_line, {-1, 0, 0}, _layerBreakDelay).Ease(Easing::InQuad);
  }

  /// All waffles look alike, so nobody sees that a line that was drawn in jumps back as it loses
  /// its last one.
  void ShowWaffles(int count) {
    _wafflesShown = count;
    Motions::StopAllOf(_line);
    _line->SetLocalPosition({});
    for (int i = 0; i < std::ssize(_childRenderers); ++i)
      _childRenderers[i]->Object()->Parent()->SetActive(i < count);
  }

  Ref<BoxCollider> _boxCollider;
  Ref<SceneObject> _iron, _line;
  std::vector<Ref<SpriteRenderer>> _childRenderers;  // each hangs on its own piece of the rail
  float _layerBreakDelay = 0, _destroyBlockerDelay = 0;
  int _wafflesShown = 0;
};
REGISTER(Retracting)
