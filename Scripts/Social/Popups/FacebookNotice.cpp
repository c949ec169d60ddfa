#include "Scripts/Social/Popups/FacebookNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Social/Popups/FacebookConnectPopupController.h"
#include "Scripts/Social/Popups/SocialHubPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(FacebookNotice)

void FacebookNotice::Init(FacebookNoticeType noticeType) {
  _noticeType = noticeType;
  ContentManager::Instance()->GetSprite(_iconImage, Format("{0}_ICON", noticeType));
  Notice::Init();
}

void FacebookNotice::OnButtonPressed() {
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  if (!UIManager::Instance()->IsHUDClear()) return;
  if (_noticeType == FacebookNoticeType::SOCIAL_HUB)
    ShowPopup<SocialHubPopupController>("SocialHubNotice");
  else if (_noticeType == FacebookNoticeType::FB_CONNECT)
    ShowPopup<FacebookConnectPopupController>();
}
