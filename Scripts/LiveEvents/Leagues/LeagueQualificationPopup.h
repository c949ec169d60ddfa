#pragma once

#include "Scripts/LiveEvents/Leagues/LeagueProgressBar.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Kit/CustomTimer.h"

class CommonLeaderboard;

/// Invites the player to qualify for a league, with his progress; or tells him that he has, and
/// pays for it.
class LeagueQualificationPopup : public PopupController {
  FIELDS(PopupController, _qualifying, _qualifiedContent, _timer, _progressBar, _secondsToClose)
  METHODS(OnContinueButtonPressed, OnClosePressed)

 public:
  /// Closes at once when it comes too late.
  void Init(bool qualified);
  void OnContinueButtonPressed();
  /// Who has qualified gets his reward, however he leaves; offline it waits, and the popup comes
  /// again.
  void OnClosePressed();

 protected:
  virtual Ref<CommonLeaderboard> League() const = 0;
  /// The content id of what the progress bar counts.
  virtual std::string GetObjective() const = 0;
  /// What comes when the player has taken his reward. This popup has gone by then.
  virtual std::function<void()> AfterReward() const = 0;
  void HandleBackSoftButton() override { OnClosePressed(); }

 private:
  bool IsWanted(bool qualified) const;
  void StartTimer();
  Task<> CloseByItself();

  Ref<SceneObject> _qualifying, _qualifiedContent;
  Ref<CustomTimer> _timer;
  Ref<LeagueProgressBar> _progressBar;
  float _secondsToClose = 0;  // after which it pays without being asked; 0: it waits

  bool _qualified = false;
};
