#include "Backend/Phone/PhonePush.h"

#include "Engine/App/Device.h"

void PhonePush::Subscribe(Handlers handlers) {
  _handlers = std::move(handlers);
  _handlers.onToken(Token());
}

std::string PhonePush::Token() const { return "local-push:" + Device::Id(); }

bool PhonePush::Receive(const std::string& token, const Data& data) {
  if (token != Token() || !_handlers.onMessage) return false;
  _handlers.onMessage(data);
  return true;
}
