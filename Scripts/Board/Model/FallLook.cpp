#include "Scripts/Board/Model/FallLook.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Effects/VFXManager.h"

REGISTER(FallLook)

namespace {

constexpr float HalfCell = 0.5f;
constexpr float Window = 8;  // cells; larger than any piece

}  // namespace

Ref<FallLook> FallLook::AddTo(SceneObject& piece, Ref<ClipAnimation> body) {
  Ref<FallLook> look = piece.Add<FallLook>();
  look->_mask = piece.Add<SpriteMask>();
  look->_body = std::move(body);
  look->End();
  return look;
}

void FallLook::EnterFrom(float height) {
  if (VFXManager::IsSilent()) return;
  _edge = Object()->Position().y - height + HalfCell;
  CutAtEdge();
}

void FallLook::KeepToCell() {
  End();
  _mask->SetSize({1, 1});
  _mask->SetOffset({});
  _mask->SetEnabled(true);
}

void FallLook::MoveTo(const Vector3& position) {
  Object()->SetPosition(position);
  if (_edge) CutAtEdge();
}

void FallLook::End() {
  _edge.reset();
  _mask->SetEnabled(false);
}

void FallLook::CutAtEdge() {
  Vector3 position = Object()->Position();
  if (position.y <= *_edge - HalfCell + 0.01f) return End();
  _mask->SetSize({Window, Window});
  _mask->SetOffset(Object()->ToLocal({position.x, *_edge - Window / 2, position.z}).Flat());
  _mask->SetEnabled(true);
}
