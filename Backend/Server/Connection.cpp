#include "Backend/Server/Connection.h"

#include "Engine/Tasks/MainThread.h"
#include "Engine/Time/Timers.h"

void Connection::Deliver(std::function<void()> answer) const {
  if (DelaySeconds > 0)
    Timers::AfterReal(DelaySeconds, std::move(answer));
  else
    MainThread::Post(std::move(answer));
}
