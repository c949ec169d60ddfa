#include "Scripts/Data/Record/NamedClocks.h"

#include "Scripts/App/Root/PlayerClockManager.h"

void NamedClocks::RunUntil(const std::string& name, std::int64_t endMs,
                           std::function<void()> onEnd) {
  Stop(name);
  TimeSpan left = PlayerClockManager::TimeLeftUntil(endMs);
  if (left <= TimeSpan()) return onEnd();
  _clocks[name] = PlayerClockManager::Instance()->CreateClock(left, [this, name, onEnd] {
    _clocks.erase(name);
    onEnd();
  });
}

void NamedClocks::Stop(const std::string& name) {
  auto stopped = _clocks.extract(name);
  if (stopped && PlayerClockManager::Exists())
    PlayerClockManager::Instance()->TerminateClock(stopped.mapped());
}

void NamedClocks::StopAll() {
  while (!_clocks.empty()) Stop(_clocks.begin()->first);
}

std::shared_ptr<PlayerClock> NamedClocks::Find(const std::string& name) const {
  auto found = _clocks.find(name);
  return found == _clocks.end() ? nullptr : found->second;
}
