#include "Scripts/Services/Popups/SurveyPopupController.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"

REGISTER(SurveyPopupController)

void SurveyPopupController::Init(std::string surveyUrl, std::function<void(bool)> callback) {
  _url = std::move(surveyUrl);
  _callback = std::move(callback);
  PopupController::Init();
}

void SurveyPopupController::Confirm() {
  if (IsClosing()) return;
  if (!_url.empty()) Device::OpenLink(_url);
  Answer(true);
  ClosePopup();
}

void SurveyPopupController::OnCancel() {
  Answer(false);
  PopupController::OnCancel();
}

void SurveyPopupController::Answer(bool confirmed) {
  if (auto callback = std::exchange(_callback, nullptr)) callback(confirmed);
}
