#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Core/RewardMap.h"

/// Presents what the makers send, in a `RewardPopupController`. It outlasts its popup, until the
/// inbox has shown the reward. `onClaim`, which pays, follows `onExecute` exactly once, however the
/// popup ends, and even if it cannot open.
class RewardMailCommand : public OpenPopupCommand {
 public:
  using Action = std::function<void()>;
  struct Letter {
    std::string msgKey, titleKey;  ///< if empty, the template's
    RewardMap rewardMap;
    Action onExecute, onClaim;
  };

  RewardMailCommand(std::string name, const Class& popup, Letter letter);

  void Execute() override;
  /// Called when the popup has closed. The command continues.
  void Complete() override { Claim(); }
  void Terminate() override;

 protected:
  void OnRewardShown();

 private:
  void Present(PopupController& popup);
  void Claim();

  Letter _letter;
  bool _isOwed = false;
};

/// A `RewardMailCommand` that ends with an event of its own.
template <class Shown>
class RewardMailCommandUntil : public RewardMailCommand {
 public:
  using RewardMailCommand::RewardMailCommand;

  void Execute() override {
    Events::AddListener(this, &RewardMailCommandUntil::OnShown);
    RewardMailCommand::Execute();
  }

 private:
  void OnShown(const Shown&) {
    Events::RemoveListener(this, &RewardMailCommandUntil::OnShown);
    OnRewardShown();
  }
};
