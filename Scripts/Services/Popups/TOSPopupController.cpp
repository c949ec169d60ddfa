#include "Scripts/Services/Popups/TOSPopupController.h"

#include <algorithm>

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Rectangle.h"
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

/// Returns the nearest link within a fingertip's reach; empty if there is none.
std::string LinkNear(const Text& text, Vector2 screen) {
  float reach = 60;
  std::string nearest;
  Vector2 point =
      Elements::FromScreen(*text.Object(), screen) - text.Get<Rectangle>()->Area().Low();
  for (const TextLayout::Link& link : text.GetLayout().Links()) {
    for (const Rect& box : link.boxes) {
      Vector2 edge{std::clamp(point.x, box.x, box.Right()), std::clamp(point.y, box.y, box.Top())};
      float distance = (point - edge).Length();
      if (distance >= reach) continue;
      reach = distance;
      nearest = link.id;
    }
  }
  return nearest;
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
  std::string link = LinkNear(*_tosText, finger.point);
  if (link == "terms") Device::OpenLink(ExperimentManager::Instance().ToSLink());
  if (link == "privacy") Device::OpenLink(ExperimentManager::Instance().PrivacyPolicyLink());
}
