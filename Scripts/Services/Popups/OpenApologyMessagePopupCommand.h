#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/RewardMap.h"

/// The inbox has shown the reward of an apology.
struct ApologyMessagePopupCommandCompletedEvent : GameEvent {};

/// Presents an apology mail. It outlasts its popup, until the inbox has shown the reward.
class OpenApologyMessagePopupCommand : public OpenPopupCommand {
 public:
  using Action = std::function<void()>;

  /// `onExecute` claims the mail at the back end. So `onClaim`, which pays, follows exactly once,
  /// however the popup ends and also when it cannot open.
  OpenApologyMessagePopupCommand(std::string msgKey, std::string titleKey, RewardMap rewardMap,
                                 Action onExecute, Action onClaim);

  void Execute() override;
  /// The popup is over; the command is not yet.
  void Complete() override { Claim(); }
  void Terminate() override;

 private:
  void Present(PopupController& popup);
  void Claim();
  void OnRewardShown(const ApologyMessagePopupCommandCompletedEvent&);

  std::string _msgKey, _titleKey;
  RewardMap _rewardMap;
  Action _onExecute, _onClaim;
  bool _isOwed = false;
};
