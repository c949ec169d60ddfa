#pragma once

#include <functional>

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The title card of a chapter. Closes by itself, or when tapped.
class ChapterStartPopupController : public PopupController {
  FIELDS(PopupController, _chapterText, _titleText, _popupOpenDuration)
  METHODS(OnUserClick)

 public:
  /// Runs the callback when the popup has closed.
  void Init(int chapterNumber, std::function<void()> callback);
  void OnUserClick();
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;

 protected:
  void Tick() override;
  void HandleBackSoftButton() override { OnUserClick(); }

 private:
  Ref<Text> _chapterText, _titleText;
  float _popupOpenDuration = 4;  // seconds from when it can be tapped

  bool _readyToContinue = false;
  float _timer = 0;
  std::function<void()> _callback;
};
