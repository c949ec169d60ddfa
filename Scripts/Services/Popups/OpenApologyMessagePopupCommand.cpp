#include "Scripts/Services/Popups/OpenApologyMessagePopupCommand.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/ThreadManager.h"
#include "Scripts/Services/Popups/ApologyPopupController.h"

REGISTER(ApologyPopupController)

OpenApologyMessagePopupCommand::OpenApologyMessagePopupCommand(std::string msgKey,
                                                               std::string titleKey,
                                                               RewardMap rewardMap,
                                                               Action onExecute, Action onClaim)
    : OpenPopupCommand({"OpenApologyMessagePopupCommand", CommandType::SERVER_DRIVEN_ACTION},
                       Class::Of<ApologyPopupController>(),
                       [this](PopupController& popup) { Present(popup); }),
      _msgKey(std::move(msgKey)),
      _titleKey(std::move(titleKey)),
      _rewardMap(std::move(rewardMap)),
      _onExecute(std::move(onExecute)),
      _onClaim(std::move(onClaim)) {}

void OpenApologyMessagePopupCommand::Execute() {
  _isOwed = true;
  Events::AddListener(this, &OpenApologyMessagePopupCommand::OnRewardShown);
  OpenPopupCommand::Execute();
  if (_onExecute) _onExecute();
}

void OpenApologyMessagePopupCommand::Present(PopupController& popup) {
  Pause();  // the player may read as long as he likes
  static_cast<ApologyPopupController&>(popup).Init(
      _msgKey, _titleKey, _rewardMap, [self = Ref<OpenApologyMessagePopupCommand>(this)] {
        if (self) self->Claim();
      });
}

void OpenApologyMessagePopupCommand::Claim() {
  if (!std::exchange(_isOwed, false)) return;
  if (_onClaim)
    _onClaim();
  else
    OnRewardShown({});  // nobody else would tell
}

void OpenApologyMessagePopupCommand::OnRewardShown(
    const ApologyMessagePopupCommandCompletedEvent&) {
  Events::RemoveListener(this, &OpenApologyMessagePopupCommand::OnRewardShown);
  MainThreadContinue(TimeSpan::Seconds(0.1), [self = Ref<OpenApologyMessagePopupCommand>(this)] {
    if (self) self->OpenPopupCommand::Complete();
  });
}

void OpenApologyMessagePopupCommand::Terminate() {
  Claim();
  OpenPopupCommand::Complete();
}
