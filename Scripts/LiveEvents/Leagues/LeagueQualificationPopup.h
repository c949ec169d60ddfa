#pragma once

#include "Scripts/LiveEvents/Leagues/LeagueProgressBar.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Kit/CustomTimer.h"

class CommonLeaderboard;

/// Invites the player to qualify for a league, or tells them that they have, and pays the reward.
class LeagueQualificationPopup : public PopupController {
  FIELDS(PopupController, _qualifying, _qualifiedContent, _timer, _progressBar, _secondsToClose)
  METHODS(OnContinueButtonPressed, OnClosePressed)

 public:
  /// Closes at once if the popup comes too late.
  void Init(bool qualified);
  void OnContinueButtonPressed();
  /// Pays a qualified player, however they leave. Offline the reward waits, and the popup comes
  /// again with the connection.
  void OnClosePressed();

 protected:
  virtual Ref<CommonLeaderboard> League() const = 0;
  /// The content id of what the progress bar counts.
  virtual std::string GetObjective() const = 0;
  /// The action after the player has taken the reward. This popup is gone by then.
  virtual std::function<void()> AfterReward() const = 0;
  void HandleBackSoftButton() override { OnClosePressed(); }

 private:
  bool IsWanted(bool qualified) const;
  void StartTimer();
  Task<> CloseByItself();

  Ref<SceneObject> _qualifying, _qualifiedContent;
  Ref<CustomTimer> _timer;
  Ref<LeagueProgressBar> _progressBar;
  float _secondsToClose = 0;  // then it pays by itself; 0 to wait for the player

  bool _qualified = false;
};
