#include "Scripts/Teams/Chat/GuildChatComponent.h"

#include "Engine/Animation/Motion.h"
#include "Engine/Interface/Canvas.h"

namespace {

constexpr float CollapseTime = 0.4f;

/// The view's own group, so that all of it fades.
Ref<CanvasGroup> GroupOf(const Ref<SceneObject>& view) {
  Ref<CanvasGroup> group = view->Get<CanvasGroup>();
  return group ? group : view->Add<CanvasGroup>();
}

}  // namespace

void GuildChatComponent::DelayCollapse(std::function<void()> onComplete) {
  GroupOf(Object())->SetAlpha(1);
  Motions::FadeTo(Object(), 0, CollapseTime).OnEnd(std::move(onComplete));
}

void GuildChatComponent::DelayExpand() {
  Vector3 scale = Object()->LocalScale();
  Object()->SetLocalScale({});
  GroupOf(Object())->SetAlpha(0);
  Motions::FadeTo(Object(), 1, _expandTime);
  Motions::ScaleTo(Object(), scale, _expandTime).Ease(Easing::OutBounce);
}
