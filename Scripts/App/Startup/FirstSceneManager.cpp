#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

/// Shows a background from the first frame on, until the title is loaded.
class FirstSceneManager : public Component {
  FIELDS(Component, _firstBackground, _backgroundAnimator, _portraitAnimator, _landscapeAnimator)

 protected:
  void OnStarted() override {
    Events::AddListener(this, &FirstSceneManager::OnOrientationChanged);
    Scenes::Load(ToText(SceneType::Startup));
  }
  void OnDestroyed() override {
    if (_firstBackground) _firstBackground->Destroy();
  }

 private:
  void OnOrientationChanged(const UIOrientationChangedEvent&) {
    if (_backgroundAnimator) {
      _backgroundAnimator->SetFile(GameCanvas::Instance()->IsLandscape() ? _landscapeAnimator
                                                                         : _portraitAnimator);
    }
  }

  Ref<SceneObject> _firstBackground;
  Ref<Animator> _backgroundAnimator;
  Asset<AnimatorData> _portraitAnimator, _landscapeAnimator;
};
REGISTER(FirstSceneManager)
