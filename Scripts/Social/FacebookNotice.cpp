#include "Scripts/Social/FacebookNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(FacebookNotice)

void FacebookNotice::OnButtonPressed() {
  if (UIManager::Instance()->IsHUDClear()) AuthManager::Instance().FacebookLogin("FacebookNotice");
}
