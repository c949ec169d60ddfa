#include "Scripts/Services/FacebookLink.h"

#include "Scripts/Services/AuthManager.h"

void FacebookLink::LogIn(std::string context) {
  _owner._authContext = std::move(context);
  _owner.RaiseEvent(AuthEvent::Type::FacebookLinkFailed);
}

void FacebookLink::LogOut() { _owner.RaiseEvent(AuthEvent::Type::FacebookUnlinkFailed); }
