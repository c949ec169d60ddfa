#include <cmath>
#include <utility>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Quests/Chapters/NewQuestPopupController.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

/// The bars above and below the picture during a dialogue sequence. They fade for a popup, unless
/// somebody speaks or it is the card of a new quest, which lies over the bars.
class Letterbox : public Component {
  FIELDS(Component, _animator, _above, _below)

 protected:
  void OnCreated() override {
    Events::AddListener(this, &Letterbox::OnDialogSequence);
    Events::AddListener(this, &Letterbox::OnSceneEvent);
  }
  void LateTick() override {
    FitBars();
    MakeWay();
  }

 private:
  void OnDialogSequence(const DialogSequenceEvent& event) {
    if (event.Type == DialogSequenceEvent::EventType::SequenceStart)
      _animator->SetBool("playing", true);
    if (event.Type == DialogSequenceEvent::EventType::SequenceComplete)
      _animator->SetBool("playing", false);
  }
  /// No sequence outlives its scene.
  void OnSceneEvent(const SceneEvent&) { _animator->SetBool("playing", false); }

  /// The bars are thinner on a landscape screen. The upper one reaches below the notch, because the
  /// skip button lies on it.
  void FitBars() {
    const Rectangle& screen = *Get<Rectangle>();
    float height = screen.Width() > screen.Height() ? HeightOnItsSide : HeightUpright;
    float notch = 1 - Device::SafeArea().Top() / Device::ScreenSize().y;
    Fit(*_above, height + notch * screen.Height(), 1);
    Fit(*_below, height, -1);
  }
  static void Fit(Rectangle& bar, float height, float outwards) {
    if (std::abs(bar.Height() - height) < 0.5f) return;
    bar.SetSizeDelta({bar.SizeDelta().x, height});
    bar.SetAnchoredPosition({0, outwards * height / 2});
  }

  void MakeWay() {
    bool isSpoken = DialogPanelController::Exists() && DialogPanelController::Instance()->IsOpen();
    bool makesWay = !isSpoken && UIManager::Exists() && !UIManager::Instance()->IsHUDClear() &&
                    !UIManager::Instance()->IsPopupActive<NewQuestPopupController>();
    if (std::exchange(_makesWay, makesWay) == makesWay) return;
    Motions::StopAllOf(Object());
    Motions::FadeTo(Object(), makesWay ? 0 : 1, 0.2f);
  }

  static constexpr float HeightUpright = 160, HeightOnItsSide = 80;

  Ref<Animator> _animator;
  Ref<Rectangle> _above, _below;
  bool _makesWay = false;
};

}  // namespace

REGISTER(Letterbox)
