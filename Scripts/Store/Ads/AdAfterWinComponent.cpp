#include "Scripts/Store/Ads/AdAfterWinComponent.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(AdAfterWinComponent)

void AdAfterWinComponent::Init(std::function<void()> onCancel, std::function<void()> onConfirm) {
  _onCancel = std::move(onCancel);
  _onConfirm = std::move(onConfirm);
  ShowButtons(true);
  UpdateValue("x?");
  ComponentController::Init();
}

void AdAfterWinComponent::InitAfterAd(int reward) {
  ShowButtons(false);
  UpdateValue(reward < 1 ? "" : Format("x{0}", reward));
}

void AdAfterWinComponent::UpdateValue(const std::string& value) { _counter->SetText(value); }

void AdAfterWinComponent::ShowButtons(bool show) {
  _cancelButton->SetActive(show);
  _confirmButton->SetActive(show);
}

void AdAfterWinComponent::Answer(const std::function<void()>& given) {
  std::function<void()> answer = given;
  _onCancel = _onConfirm = nullptr;
  if (answer) answer();
}
