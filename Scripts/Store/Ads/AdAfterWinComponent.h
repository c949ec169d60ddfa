#pragma once

#include <functional>

#include "Scripts/UI/Framework/ComponentController.h"

class Text;

/// Offers to multiply a win's reward by watching an advertisement, and shows the factor.
class AdAfterWinComponent : public ComponentController {
  FIELDS(ComponentController, _counter, _cancelButton, _confirmButton)
  METHODS(OnCancel, OnConfirm)

 public:
  void Init(std::function<void()> onCancel, std::function<void()> onConfirm);
  /// Called after the advertisement. 0 shows no factor.
  void InitAfterAd(int reward);
  void UpdateValue(const std::string& value);

  void OnCancel() { Answer(_onCancel); }
  void OnConfirm() { Answer(_onConfirm); }

 private:
  void ShowButtons(bool show);
  void Answer(const std::function<void()>& given);

  Ref<Text> _counter;
  Ref<SceneObject> _cancelButton, _confirmButton;
  std::function<void()> _onCancel, _onConfirm;
};
