#pragma once

#include <functional>
#include <string>

#include "Scripts/UI/Framework/PopupController.h"

/// Invites the player to the makers' survey.
class SurveyPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(Confirm)

 public:
  /// The callback gets whether the player has agreed.
  void Init(std::string surveyUrl, std::function<void(bool)> callback);
  void Confirm();
  void OnCancel() override;

 private:
  void Answer(bool confirmed);

  std::string _url;
  std::function<void(bool)> _callback;
};
