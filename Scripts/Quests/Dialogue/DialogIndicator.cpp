#include "Scripts/Quests/Dialogue/DialogIndicator.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(DialogIndicator)

namespace {

constexpr float EnterSeconds = 0.5f, FadeOutSeconds = 0.25f, ShrinkSeconds = 0.35f;

}  // namespace

void DialogIndicator::OnCreated() { _image->SetAlpha(0); }

void DialogIndicator::Init(const Ref<SceneObject>& anchor) {
  _target = anchor;
  LateTick();
  Ref<SceneObject> picture = _image->Object();
  Motions::ScaleTo(picture, {1, 1, 1}, EnterSeconds).From(Vector3()).Ease(Easing::OutBack);
  Motions::FadeTo(picture, 1, EnterSeconds);
  Events::AddListener(this, &DialogIndicator::OnPopupEvent);
}

void DialogIndicator::LateTick() {
  if (!_target) return;
  Ref<GameCanvas> canvas = GameCanvas::Instance();
  Object()->SetPosition(canvas->WorldToCanvasPosition(_target->Position()));
  // The camera may show something else than the speaker.
  _image->Object()->SetActive(canvas->Get<Rectangle>()->Contains(Object()->Position()));
}

/// A chat bubble marks its speaker itself.
void DialogIndicator::OnPopupEvent(const PopupEvent& event) {
  if (event.PopupController && event.PopupController->Get<ChatBubblePopupController>()) Close();
}

void DialogIndicator::Close() {
  Ref<SceneObject> picture = _image->Object();
  Motions::StopAllOf(picture);
  Motions::FadeTo(picture, 0, FadeOutSeconds);
  Motions::ScaleTo(picture, {0, 0, 1}, ShrinkSeconds).Ease(Easing::InBack).OnEnd([this] {
    Object()->Destroy();
  });
}
