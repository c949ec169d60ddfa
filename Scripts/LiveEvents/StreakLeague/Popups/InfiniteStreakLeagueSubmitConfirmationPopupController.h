#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class InfiniteStreakLeagueScoreCounter;
class Text;

/// Reminds the player that handing in the beans ends the streak.
class InfiniteStreakLeagueSubmitConfirmationPopupController : public PopupController {
  FIELDS(PopupController, _multiplierLabels, _scoreCounter)
  METHODS(OnSubmit)

 public:
  /// Both callbacks may be empty.
  void Init(std::function<void()> onSubmit, std::function<void()> onContinue);
  void OnSubmit();
  void OnCancel() override;

 private:
  void ShowMultipliers();

  std::vector<Ref<Text>> _multiplierLabels;
  Ref<InfiniteStreakLeagueScoreCounter> _scoreCounter;

  std::function<void()> _onSubmit, _onContinue;
};
