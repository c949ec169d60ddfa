#include "Scripts/Services/AuthManager.h"

#include "Scripts/Data/PlayerKeyValue.h"

void AuthManager::SignIn() {
  _userId = "player";
  _isNewPlayer = !PlayerKeyValue::HasDataForKey(PlayerKeyValue::Key::InstallTime);
  Events::Raise(
      AuthEvent{.EventType = AuthEvent::Type::BackendAuthComplete, .NewPlayer = _isNewPlayer});
}

void AuthManager::FacebookLogin(std::string context) {
  Events::Raise(AuthEvent{.EventType = AuthEvent::Type::FacebookLinkFailed,
                          .AuthContext = std::move(context)});
}
