#include "Scripts/LevelFlow/OpenProgressionBonusPopupCommand.h"

#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

void Tell(const std::map<std::string, int>& bonusItems, PopupController& popup) {
  auto coins = bonusItems.find(Constants::HardCurrencyId);
  std::string text = LanguageManager::GetLocalizedText("Msg_Bonus");
  if (coins != bonusItems.end()) text += Format("\n<sprite=coin> {0}", coins->second);
  static_cast<MessagePopupController&>(popup).InitPreLocalizedMessage(text,
                                                                      {.TitleKey = "Ttl_Bonus"});
}

}  // namespace

OpenProgressionBonusPopupCommand::OpenProgressionBonusPopupCommand(
    CommandType type, std::map<std::string, int> bonusItems)
    : OpenPopupCommand({"OpenProgressionBonusPopupCommand", type},
                       Class::Of<MessagePopupController>(),
                       std::bind_front(Tell, std::move(bonusItems))) {}
