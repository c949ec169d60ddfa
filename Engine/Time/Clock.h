#pragma once

#include <cstdint>
#include <functional>

/// The one clock; nothing else reads time. Tests turn it. Moments are doubles, lengths may be
/// floats.
namespace Clock {

double Now();  ///< game time in seconds: stands still while the game is hidden, follows the scale
double Unscaled();    ///< `Now` without the scale
double SinceStart();  ///< seconds since the program began, including sleep
float Delta();        ///< how far `Now` moved with this frame: at most 0.1 times the scale
float UnscaledDelta();
std::int64_t Frame();
std::int64_t Pictures();  ///< how many frames were shown; a slow machine skips some

float Scale();
void SetScale(float scale);

std::int64_t Utc();  ///< milliseconds since 1970-01-01 00:00 UTC
/// Sets the wall clocks, which continue from there.
void SetUtc(std::int64_t utc);
/// Minutes that local wall time is ahead of UTC at the given moment.
int ZoneOffset(std::int64_t utc);

// Called by the frame loop and by tests.
void StartFrame(double elapsed, bool isShown = true);
/// Moves `SinceStart` and the wall clocks only, without a frame.
void Pass(double elapsed);
/// Calls `call` with time since start and the wall clocks set back by `secondsAgo`, for events that
/// are reported late.
void TellAsOf(double secondsAgo, const std::function<void()>& call);
/// Takes time from the machine, or (for tests) only from `StartFrame` and `Pass`, beginning at
/// `utc`.
void UseMachineTime();
void UseTurnedTime(std::int64_t utc, int zoneOffset = 0);

}  // namespace Clock
