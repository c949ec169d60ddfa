#include "Engine/Math/Easing.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float Pi = std::numbers::pi_v<float>;

float Power(float t, int exponent) {
  float result = t;
  while (--exponent > 0) result *= t;
  return result;
}

/// Reverses an easing that starts slowly, so that it ends slowly.
template <class In>
float Out(In in, float t) {
  return 1 - in(1 - t);
}

template <class In>
float InOut(In in, float t) {
  return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
}

float Sine(float t) { return 1 - std::cos(t * Pi / 2); }
float Expo(float t) { return t <= 0 ? 0 : std::exp2(10 * t - 10); }
float Circ(float t) { return 1 - std::sqrt(1 - t * t); }

float Bounce(float t) {
  constexpr float StepSize = 1 / 2.75f;
  float fromEnd = 1 - t;
  float center = 0, floor = 0;
  if (fromEnd >= 2.5f * StepSize)
    center = 2.625f * StepSize, floor = 0.984375f;
  else if (fromEnd >= 2 * StepSize)
    center = 2.25f * StepSize, floor = 0.9375f;
  else if (fromEnd >= StepSize)
    center = 1.5f * StepSize, floor = 0.75f;
  float away = (fromEnd - center) / StepSize;
  return 1 - (away * away + floor);
}

float Back(float t, float pull) { return t * t * ((pull + 1) * t - pull); }

float Elastic(float t, float strength, float period) {
  if (t <= 0 || t >= 1) return t;
  float swing = std::max(strength, 1.f);
  float turn = 2 * Pi / period;
  return -swing * std::exp2(10 * t - 10) * std::sin((t - 1) * turn - std::asin(1 / swing));
}

/// Swings about 0 and comes to rest there.
float Swing(float t, int swings, int damping, float strength) {
  return strength * Power(1 - t, damping) * std::sin(t * swings * 2 * Pi);
}

float Spring(float t) {
  float rest = 1 - t;
  float swing = std::sin(t * Pi * (0.2f + 2.5f * Power(t, 3))) * std::pow(rest, 2.2f);
  return (swing + t) * (1 + 1.2f * rest);
}

}  // namespace

float Ease(Easing easing, float share, float overshoot) {
  float t = std::clamp(share, 0.f, 1.f);
  auto power = [](int exponent) { return [=](float x) { return Power(x, exponent); }; };
  auto back = [=](float x) { return Back(x, 1.70158f * overshoot); };
  auto strongerBack = [=](float x) { return Back(x, 1.70158f * 1.525f * overshoot); };
  auto elastic = [=](float x) { return Elastic(x, overshoot, 0.3f); };
  auto slowerElastic = [=](float x) { return Elastic(x, overshoot, 0.45f); };
  switch (easing) {
    case Easing::InQuad:
      return Power(t, 2);
    case Easing::OutQuad:
      return Out(power(2), t);
    case Easing::InOutQuad:
      return InOut(power(2), t);
    case Easing::InCubic:
      return Power(t, 3);
    case Easing::OutCubic:
      return Out(power(3), t);
    case Easing::InOutCubic:
      return InOut(power(3), t);
    case Easing::InQuart:
      return Power(t, 4);
    case Easing::OutQuart:
      return Out(power(4), t);
    case Easing::InOutQuart:
      return InOut(power(4), t);
    case Easing::InQuint:
      return Power(t, 5);
    case Easing::OutQuint:
      return Out(power(5), t);
    case Easing::InOutQuint:
      return InOut(power(5), t);
    case Easing::InSine:
      return Sine(t);
    case Easing::OutSine:
      return Out(Sine, t);
    case Easing::InOutSine:
      return InOut(Sine, t);
    case Easing::InExpo:
      return Expo(t);
    case Easing::OutExpo:
      return Out(Expo, t);
    case Easing::InOutExpo:
      return InOut(Expo, t);
    case Easing::InCirc:
      return Circ(t);
    case Easing::OutCirc:
      return Out(Circ, t);
    case Easing::InOutCirc:
      return InOut(Circ, t);
    case Easing::InBounce:
      return Bounce(t);
    case Easing::OutBounce:
      return Out(Bounce, t);
    case Easing::InOutBounce:
      return InOut(Bounce, t);
    case Easing::InBack:
      return back(t);
    case Easing::OutBack:
      return Out(back, t);
    case Easing::InOutBack:
      return InOut(strongerBack, t);
    case Easing::InElastic:
      return elastic(t);
    case Easing::OutElastic:
      return Out(elastic, t);
    case Easing::InOutElastic:
      return InOut(slowerElastic, t);
    case Easing::Spring:
      return Spring(t);
    case Easing::Shake:
      return Swing(t, 5, 1, 1.05f);
    case Easing::Punch:
      return Swing(t, 3, 4, 1.38f);
    case Easing::Smooth:
      return t * t * (3 - 2 * t);
    case Easing::Step:
      return t < 1 ? 0.f : 1.f;
    case Easing::None:
    case Easing::Linear:
    case Easing::Once:
    case Easing::Clamp:
    case Easing::PingPong:
    case Easing::Custom:
      break;
  }
  return t;
}
