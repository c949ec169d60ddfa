#pragma once

#include <cstdint>
#include <functional>

/// The one clock; nothing else reads time. Tests turn it. Moments are doubles, lengths may be
/// floats.
namespace Clock {

double Now();  ///< game time in seconds: stands still while the game is hidden, follows the scale
double Unscaled();    ///< the same without the scale
double SinceStart();  ///< seconds since the program began, whatever happens; sleep counts too
float Delta();        ///< how far `Now` moved with this frame; 0.1 at most
float UnscaledDelta();
std::int64_t Frame();     ///< the running frame's number
std::int64_t Pictures();  ///< how many frames were to be seen; a slow machine shows not all

float Scale();
void SetScale(float scale);

std::int64_t Utc();  ///< milliseconds since 1970-01-01 00:00 UTC
/// Sets the wall clocks, which go on from there.
void SetUtc(std::int64_t utc);
/// Minutes that local wall time is ahead of UTC at the given moment.
int ZoneOffset(std::int64_t utc);

// For the frame loop and for tests.
void StartFrame(double elapsed, bool isShown = true);
/// Time goes by without a frame: only `SinceStart` and the wall clocks go on.
void Pass(double elapsed);
/// For what is told late: to `call`, time since start and the wall clocks stand as they did then.
void TellAsOf(double secondsAgo, const std::function<void()>& call);
/// Takes time from the machine, or (for tests) only from `StartFrame`, beginning at `utc`.
void UseMachineTime();
void UseTurnedTime(std::int64_t utc, int zoneOffset = 0);

}  // namespace Clock
