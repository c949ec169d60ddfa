#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A bag of popcorn, in one of four looks. It tumbles out of its machine and goes with one hit.
class MovableCreatorCreatedPiece : public MultiPartBlocker, public ICreatedMoveAnimated {
  FIELDS(MultiPartBlocker)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    constexpr int looks = 4;
    _tweenType = Easing::OutSine;
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    if (!VFXManager::IsSilent()) ShowPicture(NumberedID(Chance::Range(1, looks + 1)));
  }

  Easing TweenType() const override { return _tweenType; }

  /// What is thrown up slows down; what drops steeply gathers speed.
  void OnCreatedMoveStart(const Vector3& start, const Vector3& end) override {
    constexpr float cosineOf120Degrees = -0.5f;
    bool drops = (end - start).Normalized().y <= cosineOf120Degrees;
    _tweenType = drops ? Easing::InSine : Easing::OutSine;
    if (!VFXManager::IsSilent()) AnimatorTrigger(Chance::Range(0, 2) ? "Fly_Left" : "Fly_Right");
  }
  void OnCreatedMoveEnd() override {}

 private:
  Easing _tweenType = Easing::OutSine;
};

REGISTER(MovableCreatorCreatedPiece)
