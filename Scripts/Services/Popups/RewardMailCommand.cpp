#include "Scripts/Services/Popups/RewardMailCommand.h"

#include "Scripts/App/Core/ThreadManager.h"
#include "Scripts/UI/Items/RewardPopupController.h"

RewardMailCommand::RewardMailCommand(std::string name, const Class& popup, Letter letter)
    : OpenPopupCommand({std::move(name), CommandType::SERVER_DRIVEN_ACTION}, popup,
                       [this](PopupController& opened) { Present(opened); }),
      _letter(std::move(letter)) {}

void RewardMailCommand::Execute() {
  _isOwed = true;
  OpenPopupCommand::Execute();
  if (_letter.onExecute) _letter.onExecute();
}

void RewardMailCommand::Present(PopupController& popup) {
  Pause();  // the player may read for as long as they like
  static_cast<RewardPopupController&>(popup).Init(
      _letter.msgKey, _letter.titleKey, _letter.rewardMap, [self = Ref<RewardMailCommand>(this)] {
        if (self) self->Claim();
      });
}

void RewardMailCommand::Claim() {
  if (!std::exchange(_isOwed, false)) return;
  if (_letter.onClaim)
    _letter.onClaim();
  else
    OnRewardShown();  // no event will follow
}

void RewardMailCommand::OnRewardShown() {
  MainThreadContinue(TimeSpan::Seconds(0.1), [self = Ref<RewardMailCommand>(this)] {
    if (self) self->OpenPopupCommand::Complete();
  });
}

void RewardMailCommand::Terminate() {
  Claim();
  OpenPopupCommand::Complete();
}
