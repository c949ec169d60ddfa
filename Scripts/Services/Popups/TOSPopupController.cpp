#include "Scripts/Services/Popups/TOSPopupController.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Analytics/App/AppAnalytics.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

REGISTER(TOSPopupController)

namespace {

void ShowCharacters(bool visible) {
  if (CharacterManager::Exists()) CharacterManager::Instance()->ShowCharacters(visible, 0.5f);
}

}  // namespace

void TOSPopupController::Init(const std::string& playerCountryCode) {
  ShowCharacters(false);
  _countryCode = playerCountryCode;
  AnalyticsManager::RecordToSEvent("tos_shown", _countryCode);
  PopupController::Init();
}

void TOSPopupController::OnAccept() {
  if (IsClosing()) return;
  PlayerTransactionManager::SetToSAndPrivacyPolicyAccepted();
  PlayerKeyValue::SetBoolValue(PlayerKeyValue::Key::TosAccepted, true);
  PlayerKeyValue::Save();
  AnalyticsManager::RecordToSEvent("tos_accepted", _countryCode);
  OnCancel();
}

void TOSPopupController::OnCancel() {
  ShowCharacters(true);
  PopupController::OnCancel();
}

void TOSPopupController::OnFingerClick(const Finger& finger) {
  const SceneObject& text = *_tosText->Object();
  std::string link = _tosText->LinkAt(text.ToWorld(Elements::FromScreen(text, finger.point)));
  if (link == "terms") Device::OpenLink(ExperimentManager::Instance().ToSLink());
  if (link == "privacy") Device::OpenLink(ExperimentManager::Instance().PrivacyPolicyLink());
}
