#include "Scripts/Board/Model/Objects/PortalPassenger.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Components/ClipAnimation.h"

REGISTER(PortalPassenger)

namespace {

void Copy(const SpriteRenderer& original, const Vector3& origin, SpriteRenderer& copy) {
  copy.SetSprite(original.GetSprite());
  copy.SetOrder(original.Order());
  copy.Object()->SetLocalPosition(original.Object()->Position() - origin);
  copy.Object()->SetLocalRotation(original.Object()->Rotation());
  copy.Object()->SetLocalScale(original.Object()->Scale());
}

}  // namespace

void PortalPassenger::Sink(const SceneObject& body, const Asset<Sprite>& standIn) {
  TakeOver(body, standIn);
  _body->Play("Portal_Pass");
}

void PortalPassenger::Drift(const SceneObject& body, const Asset<Sprite>& standIn,
                            const Vector3& way, float seconds) {
  TakeOver(body, standIn);
  _body->Object()->SetLocalPosition({});
  Motions::MoveLocalTo(_body->Object(), way, seconds).Ease(Easing::OutQuad);
}

void PortalPassenger::TakeOver(const SceneObject& body, const Asset<Sprite>& standIn) {
  std::size_t count = 0;
  for (const Ref<SpriteRenderer>& original : body.GetAllBelow<SpriteRenderer>()) {
    if (original->IsEnabled()) Copy(*original, body.Position(), Picture(count++));
  }
  for (std::size_t unused = count; unused < _pictures.size(); ++unused)
    _pictures[unused]->SetSprite({});
  _standIn->SetSprite(count == 0 ? standIn : Asset<Sprite>());
}

SpriteRenderer& PortalPassenger::Picture(std::size_t index) {
  if (index == _pictures.size()) {
    Ref<SceneObject> picture = SceneObject::Make("Picture", _body->Object());
    picture->SetLayer(Object()->Layer());
    _pictures.push_back(picture->Add<SpriteRenderer>());
  }
  return *_pictures[index];
}
