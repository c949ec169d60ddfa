#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Profile/PlayerNameInputPopupController.h"

namespace {

/// Blinks an arrow, and shows a tapping hand to a new player who hesitates.
class FTUE_HandHelper : public Component {
  FIELDS(Component, _hand, _arrow, _waitTime, _maxLevel, _doHelper)

 protected:
  void OnActivated() override {
    bool isNew =
        PlayerPersistenceManager::Exists() && ThePlayer().NextIncompleteLevelId() <= _maxLevel;
    if (isNew && _waitTime != 0) StartRoutine(&FTUE_HandHelper::OfferHand);
    StartRoutine(&FTUE_HandHelper::BlinkArrow);
    Events::AddListenerWhileActive(this, &FTUE_HandHelper::OnDialogSequence);
  }

 private:
  Task<> OfferHand() {
    while (true) {
      _doHelper = true;
      co_await Seconds(_waitTime);
      if (_doHelper && CanHelp()) _hand->SetActive(true);
      while (!CanHelp()) co_await Seconds(1);
    }
  }

  Task<> BlinkArrow() {
    while (true) {
      if (_arrow->IsActive()) {
        Motions::FadeTo(_arrow, 0, 0.25f);
        co_await Seconds(0.5);
        Motions::FadeTo(_arrow, 1, 0.25f);
      }
      co_await Seconds(1);
    }
  }

  bool CanHelp() const {
    return _arrow->IsActive() &&
           !UIManager::Instance()->IsPopupActive<PlayerNameInputPopupController>();
  }

  /// The player continues without help.
  void OnDialogSequence(const DialogSequenceEvent& event) {
    using enum DialogSequenceEvent::EventType;
    if (event.Type != SequenceStepComplete && event.Type != SequenceStepSkip) return;
    _doHelper = false;
    _hand->SetActive(false);
  }

  Ref<SceneObject> _hand, _arrow;
  float _waitTime = 5;
  int _maxLevel = 10;  // the last level before which the hand helps
  bool _doHelper = false;
};
REGISTER(FTUE_HandHelper)

}  // namespace
