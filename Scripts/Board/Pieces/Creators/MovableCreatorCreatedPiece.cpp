#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"
#include "Scripts/Board/Pieces/Creators/ThrownPiece.h"
#include "Scripts/Effects/Manager/VFXManager.h"

/// A bag of popcorn, in one of four looks. It tumbles out of its machine and breaks with one hit.
class MovableCreatorCreatedPiece : public MultiPartBlocker, public ThrownPiece {
  FIELDS(MultiPartBlocker)

 public:
  void Init(Ref<Board> board, const BoardPieceInfo& info, bool placeholder) override {
    constexpr int looks = 4;
    MultiPartBlocker::Init(std::move(board), info, placeholder);
    if (!VFXManager::IsSilent()) ShowPicture(NumberedID(Chance::Range(1, looks + 1)));
  }

  void OnCreatedMoveStart(const Vector3& start, const Vector3& end) override {
    ThrownPiece::OnCreatedMoveStart(start, end);
    // A trigger would show the bag at rest for a frame.
    if (!VFXManager::IsSilent()) _animator->Play(Chance::Range(0, 2) ? "FlyLeft" : "FlyRight");
  }
};

REGISTER(MovableCreatorCreatedPiece)
