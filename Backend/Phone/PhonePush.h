#pragma once

#include <string>

#include "Scripts/Services/Hosted/PhoneServices.h"

/// The phone's end of push messages: hands out its token, and receives what is sent to it.
class PhonePush : public PushService {
 public:
  void Subscribe(Handlers handlers) override;
  void Unsubscribe() override { _handlers = {}; }

  std::string Token() const;
  /// False if the token is another device's, or the game does not listen.
  bool Receive(const std::string& token, const Data& data);

 private:
  Handlers _handlers;
};
