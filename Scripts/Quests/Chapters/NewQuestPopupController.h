#pragma once

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/UI/Framework/PopupController.h"

struct DialogSequenceEvent;
struct QuestData;

/// Announces a new quest in an upper corner. A tap opens the quest list.
class NewQuestPopupController : public PopupController {
  FIELDS(PopupController, _questImage, _questTitle, _root, _autoDestroyDuration, _button)
  METHODS(OnPopupClicked)

 public:
  /// The quest is of the player's region or the next one. `initDelay` is in seconds.
  void Init(const std::string& questId, bool enterLeft, bool autoDestroy, float initDelay,
            bool interactable);
  void OnPopupClicked();

 protected:
  void TransitionIn(PopupAnimationState state) override;
  void TransitionOut(PopupAnimationState state) override;

 private:
  void Fill(const QuestData& quest);
  Task<> ComeAndGo();
  void OnQuestStarted(const QuestStartedEvent&) { _button->SetInteractable(false); }
  void OnDialogSequence(const DialogSequenceEvent& event);

  Ref<Image> _questImage;
  Ref<Text> _questTitle;
  Ref<Rectangle> _root;
  float _autoDestroyDuration = 4;
  Ref<Button> _button;

  bool _enterFromLeft = false;
  bool _closesByItself = false;
  float _transitionInDelay = 0;
};
