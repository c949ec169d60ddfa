#include "Scripts/App/Commands/AppCommands.h"

#include "Engine/App/Device.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Scripts/Services/Popups/SurveyPopupController.h"
#include "Scripts/Services/Popups/TOSPopupController.h"
#include "Scripts/Services/Popups/TextCrmPopupController.h"
#include "Scripts/UI/Popups/ClientUpdatePopupController.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Scripts/UI/Popups/LifeRefillPopupController.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

using CommandType = CommandQueue::CommandType;

bool Always() { return true; }

bool MayAskBeforeSystem() {
  return Device::System().starts_with("iOS") &&
         !NotificationHelpers::NotificationsAllowedInSystem() &&
         !PlayerKeyValue::GetBoolValue(PlayerKeyValue::Key::HasRequestedPushPermissionOnIOS);
}

class OpenAskToAskNativeCommand : public TimedCommand {
 public:
  CommandType Type() const override { return CommandType::STARTUP_MESSAGING; }
  bool CanExcuteInStartup() const override { return true; }
  bool CanExecute() const override {
    return NotificationHelpers::ShouldRequestPushPermission() &&
           !NotificationHelpers::NotificationsAllowedInSystem();
  }
  void Execute() override {
    NotificationHelpers::AskForPushPermission({});
    Complete();
  }
};

/// Expires when the player has taken the refill, or got lives elsewhere.
class OpenFreeLivesRefillCommand : public OpenPopupCommand {
 public:
  OpenFreeLivesRefillCommand()
      : OpenPopupCommand(
            {"OpenFreeLivesRefillPopupCommand", CommandType::USER_DRIVEN_HIGH_PRIORITY},
            Class::Of<LifeRefillPopupController>(), [](PopupController& popup) {
              static_cast<LifeRefillPopupController&>(popup).Init(true);
            }) {}
  bool IsExpired() const override {
    return OpenPopupCommand::IsExpired() || !MetaGameModeUtils::CanRefillForFree();
  }
};

/// The stored start-up data asks for the terms, and the new data again, perhaps while the player
/// accepts them.
class OpenTermsCommand : public OpenPopupCommand {
 public:
  explicit OpenTermsCommand(const std::string& countryCode)
      : OpenPopupCommand({"OpenToSPopupCommand", CommandType::STARTUP_MESSAGING, Always, true},
                         Class::Of<TOSPopupController>(), [=](PopupController& popup) {
                           static_cast<TOSPopupController&>(popup).Init(countryCode);
                         }) {}
  bool IsExpired() const override {
    return OpenPopupCommand::IsExpired() ||
           PlayerKeyValue::HasDataForKey(PlayerKeyValue::Key::TosAccepted);
  }
};

/// Shows the popup with its plain `Init`, but the time-out still counts.
void InitOnly(PopupController& popup) { popup.Init(); }

void AskBeforeSystem(MessagePopupController& popup) {
  popup.Init({.Type = MessagePopupController::MessageType::Confirm,
              .MsgKey = "Msg_AskToAsk",
              .TitleKey = "Title_AskToAsk",
              .SmallSize = true,
              .Callback = [](bool confirmed) {
                if (confirmed) NotificationHelpers::AskForPushPermission({});
              }});
}

}  // namespace

// Each has a name, a type, when it may run, whether during start-up, too, and what shows its popup.
namespace AppCommands {

Owner<AbstractCommand> OpenAskToAskNative() { return Make<OpenAskToAskNativeCommand>(); }

Owner<AbstractCommand> OpenAskToAsk() {
  return MakeOpenPopupCommand<MessagePopupController>(
      {"OpenAskToAskPopupCommand", CommandType::STARTUP_MESSAGING, MayAskBeforeSystem},
      AskBeforeSystem);
}

Owner<AbstractCommand> OpenAskToAskRewarded() {
  return MakeOpenPopupCommand<AskToAskPopupController>(
      {"OpenAskToAskRewardedPopupCommand", CommandType::STARTUP_MESSAGING, MayAskBeforeSystem});
}

Owner<AbstractCommand> OpenClientUpdate(const std::string& appStoreLink,
                                        const std::string& googlePlayLink, bool force) {
  return MakeOpenPopupCommand<ClientUpdatePopupController>(
      {"OpenClientUpdatePopupCommand", CommandType::STARTUP_MESSAGING, Always, true},
      [=](ClientUpdatePopupController& popup) { popup.Init(appStoreLink, googlePlayLink, force); });
}

Owner<AbstractCommand> OpenFreeLivesRefill() { return Make<OpenFreeLivesRefillCommand>(); }

Owner<AbstractCommand> OpenRateOurGame() {
  return MakeOpenPopupCommand<RateOurGamePopupController>(
      {"OpenRateOurGameCommand", CommandType::IN_GAME_MESSAGE});
}

Owner<AbstractCommand> OpenSurvey(const std::string& url) {
  return MakeOpenPopupCommand<SurveyPopupController>(
      {"OpenSurveyPopupCommand", CommandType::IN_GAME_MESSAGE},
      [=](SurveyPopupController& popup) { popup.Init(url, {}); });
}

Owner<AbstractCommand> OpenTextCRM() {
  return MakeOpenPopupCommand<TextCrmPopupController>(
      {"OpenTextCRMPopupCommand", CommandType::USER_DRIVEN_HIGH_PRIORITY}, InitOnly);
}

Owner<AbstractCommand> OpenToS(const std::string& countryCode) {
  return Make<OpenTermsCommand>(countryCode);
}

}  // namespace AppCommands
