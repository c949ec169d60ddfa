#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Quests/Dialogue/DialogSequenceEvent.h"

namespace {

/// The bars above and below the picture while a sequence of dialogues plays.
class Letterbox : public Component {
  FIELDS(Component, _animator)

 protected:
  void OnCreated() override {
    Events::AddListener(this, &Letterbox::OnDialogSequence);
    Events::AddListener(this, &Letterbox::OnSceneEvent);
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

  Ref<Animator> _animator;
};

}  // namespace

REGISTER(Letterbox)
