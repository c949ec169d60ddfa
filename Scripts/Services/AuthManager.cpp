#include "Scripts/Services/AuthManager.h"

#include "Scripts/App/GameManager.h"
#include "Scripts/Data/PlayerKeyValue.h"

AuthManager& AuthManager::Instance() { return GameManager::Instance()->AuthManager(); }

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
