#include "Engine/Network/SilentWeb.h"

#include "Engine/Tasks/MainThread.h"

int SilentWeb::Send(WebRequest request, Completion<WebReply> done) {
  auto known = _replies.find(request.url);
  WebReply reply = known == _replies.end() ? WebReply{0, "", "offline"} : known->second;
  _asked.push_back(std::move(request));
  _waiting[++_last] = std::move(done);
  MainThread::Post([this, number = _last, reply = std::move(reply)] {
    if (auto waiting = _waiting.extract(number)) waiting.mapped()(reply);
  });
  return _last;
}

void SilentWeb::Cancel(int number) {
  if (auto waiting = _waiting.extract(number)) waiting.mapped()(WebReply{0, "", "cancelled"});
}
