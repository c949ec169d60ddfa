#include "Scripts/Data/Record/OverwritePlayerProgressController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Record/PlayerData.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Kit/TimeLapsedText.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(OverwriteProgressComponent)
REGISTER(OverwritePlayerProgressController)

void OverwriteProgressComponent::Init(const PlayerData& localData) {
  FillData(localData);
  if (_textPlaytime) _textPlaytime->SetTerm("Msg_Currently_Playing");
}

void OverwriteProgressComponent::Init(const PlayerCloudData& cloudData) {
  std::int64_t lastPlayed = std::max(cloudData.lastSeen, cloudData.lastLoginTime);
  FillData(cloudData);
  if (!_textPlaytime) return;
  if (lastPlayed == 0) return _textPlaytime->SetText("");  // the back end does not know
  TimeLapsedText::Show(_textPlaytime, lastPlayed, Localize("Msg_Last_Played") + " ");
}

void OverwriteProgressComponent::FillData(const PlayerData& record) {
  auto coins = record.inventory.find(Constants::HardCurrencyId);
  _textPlayerName->SetText(record.playerName.empty() ? Localize("Lbl_No_Name") : record.playerName);
  _textCoins->SetText(ToText(coins == record.inventory.end() ? 0 : coins->second));
  _textStars->SetText(ToText(record.maxLevelId));
}

void OverwritePlayerProgressController::Init(const PlayerData& localData,
                                             const PlayerCloudData& cloudData,
                                             std::function<void(bool)> callback) {
  PopupController::Init();
  _callback = std::move(callback);
  _componentLocal->Init(localData);
  _componentCloud->Init(cloudData);
  CancelVerify();
  Events::Raise(NoticesController::FacebookNoticeEvent{.Enable = false});
}

void OverwritePlayerProgressController::Choose(bool useCloud) {
  if (IsClosing()) return;
  if (!_verified) return Verify(useCloud);
  // The back key chooses this device's side, even while the other one awaits confirmation.
  if (!useCloud && !_componentLocal->Object()->IsActive()) return CancelVerify();
  if (auto callback = std::exchange(_callback, nullptr)) callback(useCloud);
  if (!useCloud) Events::Raise(NoticesController::FacebookNoticeEvent{.Enable = true});
  ClosePopup();
}

void OverwritePlayerProgressController::Verify(bool useCloud) {
  std::string message = Localize("Msg_Will_Be_Selecting");
  if (useCloud && AuthManager::Instance().IsAnonymous())
    message += " " + Localize("Msg_Other_Progress");
  _headerText->SetTerm("Msg_Generic_Confirm_Title");
  _messageText->SetText(message);
  ShowSides(!useCloud, useCloud);
}

void OverwritePlayerProgressController::CancelVerify() {
  _headerText->SetTerm("Title_Choose_Save");
  _messageText->SetTerm("Msg_Choose_Save");
  ShowSides(true, true);
}

void OverwritePlayerProgressController::ShowSides(bool local, bool cloud) {
  _verified = local != cloud;
  _componentLocal->Object()->SetActive(local);
  _componentCloud->Object()->SetActive(cloud);
  _buttonClose->SetActive(_verified);
}
