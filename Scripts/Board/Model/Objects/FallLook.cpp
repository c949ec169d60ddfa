#include "Scripts/Board/Model/Objects/FallLook.h"

#include <algorithm>
#include <numeric>

#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(FallLook)

namespace {

constexpr float HalfCell = 0.5f;
constexpr float Hair = 0.001f;
constexpr float Window = 8;  // cells; larger than any piece

}  // namespace

Ref<FallLook> FallLook::AddTo(SceneObject& piece) {
  Ref<FallLook> look = piece.Add<FallLook>();
  look->_mask = piece.Add<SpriteMask>();
  look->_mask->SetEnabled(false);
  look->_collider = piece.Get<Collider>();
  if (look->_collider) look->_colliderAtRest = look->_collider->Offset();
  look->SetEnabled(false);
  return look;
}

Vector3 FallLook::PlaceInside() const {
  Vector3 place = Object()->Position();
  if (_edge) place.y = std::min(place.y, *_edge - HalfCell);
  return place;
}

void FallLook::MoveTo(const Vector3& position) {
  if (VFXManager::IsSilent()) return Object()->SetPosition(position);
  if (!IsGliding()) GlideFrom(Object()->Position());
  _steps.front() = position;
}

void FallLook::EnterFrom(float height) {
  if (VFXManager::IsSilent()) return;
  _edge = Object()->Position().y - height + HalfCell;
  CutAtEdge();
}

void FallLook::LeapTo(const Vector3& outlet) {
  Object()->SetPosition(outlet);
  if (VFXManager::IsSilent()) return;
  GlideFrom(outlet);
  _dropped = 0;
  _edge = outlet.y + HalfCell;
}

void FallLook::KeepToCell() {
  End();
  _mask->SetSize({1, 1});
  _mask->SetOffset({});
  _mask->SetEnabled(true);
}

void FallLook::End() {
  if (IsGliding()) Object()->SetPosition(_steps.front());
  _edge.reset();
  _isHalted = false;
  _mask->SetEnabled(false);
  SetEnabled(false);
  PlaceCollider();
}

bool FallLook::IsGliding() const {
  return IsEnabled() && Distance(Object()->Position(), _shown) < Hair;
}

void FallLook::GlideFrom(const Vector3& position) {
  _steps.fill(position);
  _shown = position;
  _dropped = 1;
  SetEnabled(true);
}

void FallLook::LateTick() {
  if (_isHalted && _edge) return CutAtEdge();
  if (!IsGliding()) return End();
  _dropped = std::min(_dropped + Clock::Delta() / PortalDropTime, 1.f);
  _shown = std::accumulate(_steps.begin(), _steps.end(), Vector3()) / _steps.size();
  _shown.y += 1 - _dropped * _dropped;  // no faster than the piece ahead, which may start from rest
  std::shift_right(_steps.begin(), _steps.end(), 1);

  bool hasCaughtUp = Distance(_shown, _steps.front()) < Hair;
  Object()->SetPosition(hasCaughtUp ? _steps.front() : _shown);
  if (_edge) CutAtEdge();
  if (hasCaughtUp) SetEnabled(false);
  PlaceCollider();
}

void FallLook::PlaceCollider() {
  if (_collider) _collider->SetOffset(_colliderAtRest + (Position() - Object()->Position()).Flat());
}

void FallLook::CutAtEdge() {
  Vector3 position = Object()->Position();
  bool isThrough = position.y < *_edge - HalfCell + Hair;
  _mask->SetEnabled(!isThrough);
  if (isThrough) return _edge.reset();
  _mask->SetSize({Window, Window});
  _mask->SetOffset(Object()->ToLocal({position.x, *_edge - Window / 2, position.z}).Flat());
}
