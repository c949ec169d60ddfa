#include "Engine/Time/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

#include "Engine/Core/Reset.h"

namespace {

constexpr double LongestFrame = 0.1;

struct Times {
  double now = 0, unscaled = 0, sinceStart = 0;
  double ago = 0;  // how far `TellAsOf` sets the clocks back
  float delta = 0, unscaledDelta = 0, scale = 1;
  std::int64_t frame = 0, pictures = 0;
  bool turned = false;   // by tests
  std::int64_t utc = 0;  // where turned time begins; else how far the machine's time is shifted
  int zoneOffset = 0;
};
Times times;
const Reset resetClock(Clock::UseMachineTime);

/// `std::chrono::steady_clock` stands still while the machine sleeps.
double MachineSeconds() {
  std::timespec time{};
  clock_gettime(CLOCK_BOOTTIME, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}
const double startOfProgram = MachineSeconds();

}  // namespace

double Clock::Now() { return times.now; }
double Clock::Unscaled() { return times.unscaled; }
double Clock::SinceStart() {
  return (times.turned ? times.sinceStart : MachineSeconds() - startOfProgram) - times.ago;
}
float Clock::Delta() { return times.delta; }
float Clock::UnscaledDelta() { return times.unscaledDelta; }
std::int64_t Clock::Frame() { return times.frame; }
std::int64_t Clock::Pictures() { return times.pictures; }
float Clock::Scale() { return times.scale; }
void Clock::SetScale(float scale) { times.scale = std::max(scale, 0.0f); }

std::int64_t Clock::Utc() {
  if (times.turned) return times.utc + static_cast<std::int64_t>(SinceStart() * 1000 + 0.5);
  auto now = std::chrono::system_clock::now().time_since_epoch();
  return times.utc + std::chrono::duration_cast<std::chrono::milliseconds>(now).count() -
         static_cast<std::int64_t>(times.ago * 1000);
}

void Clock::SetUtc(std::int64_t utc) { times.utc += utc - Utc(); }

int Clock::ZoneOffset(std::int64_t utc) {
  if (times.turned) return times.zoneOffset;
  std::time_t seconds = static_cast<std::time_t>(utc / 1000);
  std::tm local{};
  localtime_r(&seconds, &local);
  return static_cast<int>(local.tm_gmtoff / 60);
}

void Clock::StartFrame(double elapsed, bool isShown) {
  double step = std::clamp(elapsed, 0.0, LongestFrame);
  ++times.frame;
  if (isShown) ++times.pictures;
  Pass(elapsed);
  times.unscaledDelta = static_cast<float>(step);
  times.delta = static_cast<float>(step * times.scale);
  times.unscaled += step;
  times.now += step * times.scale;
}

void Clock::Pass(double elapsed) { times.sinceStart += elapsed; }

void Clock::TellAsOf(double secondsAgo, const std::function<void()>& call) {
  times.ago = secondsAgo;
  call();
  times.ago = 0;
}

void Clock::UseMachineTime() { times = Times(); }

void Clock::UseTurnedTime(std::int64_t utc, int zoneOffset) {
  times = Times();
  times.turned = true;
  times.utc = utc;
  times.zoneOffset = zoneOffset;
}
