#include "Scripts/Quests/TaskManager/StarFlight.h"

#include "Engine/Data/Register.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Scrim/ScrimController.h"

REGISTER(StarFlight)

void StarFlight::Pay(int cost, const Ref<SceneObject>& target,
                     const Ref<Tween::TweenController>& button, std::function<void()> onPaid) {
  Ref<MapHUD> display = UIManager::Instance()->MapHUD();
  if (display) _starStartTransform->SetPosition(display->StarLocator()->Position());
  _starEndTransform->SetPosition(target->Position());
  for (int left = cost - 1; left >= 0; --left) {
    auto star = Templates::Make(_starTemplate, Object()->Parent())->Get<Tween::TweenController>();
    star->Object()->SetPosition(_starStartTransform->Position());
    ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(star->Object());
    star->OverrideMoveTarget(_starPath, nullptr, {});
    star->OverrideScaleTarget(_starEndTransform, {});
    star->SetTextComponent("");
    star->Play(
        "Enter", true,
        [display] {
          if (display) display->AddStarsToHUD(-1);
        },
        [button, left] {
          if (!button) return;
          button->SetTextComponent(ToText(left));
          if (left == 0) button->Play(0);
        },
        left == 0 ? std::move(onPaid) : nullptr,
        _starMultiDelay * static_cast<float>(cost - 1 - left));
  }
}
