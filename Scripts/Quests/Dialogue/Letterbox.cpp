#include <cmath>

#include "Engine/Animation/Animator.h"
#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Root/GameSceneManager.h"

namespace {

/// The bars above and below the picture while a sequence of dialogues plays.
class Letterbox : public Component {
  FIELDS(Component, _animator, _above)

 protected:
  void OnCreated() override {
    Events::AddListener(this, &Letterbox::OnDialogSequence);
    Events::AddListener(this, &Letterbox::OnSceneEvent);
  }
  void LateTick() override { FitAbove(); }

 private:
  void OnDialogSequence(const DialogSequenceEvent& event) {
    if (event.Type == DialogSequenceEvent::EventType::SequenceStart)
      _animator->SetBool("playing", true);
    if (event.Type == DialogSequenceEvent::EventType::SequenceComplete)
      _animator->SetBool("playing", false);
  }
  /// No sequence outlives its scene.
  void OnSceneEvent(const SceneEvent&) { _animator->SetBool("playing", false); }

  /// It reaches below the notch, for the button that skips stands on it.
  void FitAbove() {
    float notch = 1 - Device::SafeArea().Top() / Device::ScreenSize().y;
    float height = BarHeight + notch * Get<Rectangle>()->Height();
    if (std::abs(_above->Height() - height) < 0.5f) return;
    _above->SetSizeDelta({_above->SizeDelta().x, height});
    _above->SetAnchoredPosition({0, height / 2});
  }

  static constexpr float BarHeight = 160;

  Ref<Animator> _animator;
  Ref<Rectangle> _above;
};

}  // namespace

REGISTER(Letterbox)
