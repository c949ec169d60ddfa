#include "Scripts/UI/Framework/ScreenKind.h"

#include <algorithm>
#include <span>

#include "Engine/App/Device.h"

namespace {

using enum AspectRatio;
constexpr ScreenKind Upright[] = {
    {0.4f, 0.44f, NineByTwentyOne, ThreeSeventyFiveAndEightTwelve, 0.1f},
    {0.44f, 0.47f, ThreeSeventyFiveAndEightTwelve, ThreeSeventyFiveAndEightTwelve, 0},
    {0.47f, 0.52f, NineByEighteenAndHalf, NineByEighteenAndHalf, 0.5f},
    {0.52f, 0.58f, NineBySixteen, NineBySixteen, 0.5f},
    {0.58f, 0.68f, TenBySixteen, TenBySixteen, 0.5f},
    {0.68f, 0.82f, ThreeByFour, ThreeByFour, 0.5f},
};
constexpr ScreenKind OnTheirSide[] = {
    {1.3f, 1.5f, FourByThree, FourByThree, 0.5f},
    {1.5f, 1.69f, SixteenByTen, SixteenByTen, 0.5f},
    {1.69f, 1.92f, SixteenByNine, SixteenByNine, 0.5f},
    {1.92f, 2.11f, EighteenAndHalfByNine, EighteenAndHalfByNine, 0.5f},
    {2.11f, 2.3f, EightTwelveAndThreeSeventyFive, EightTwelveAndThreeSeventyFive, 0.55f},
    {2.3f, 2.4f, TwentyOneByNine, EightTwelveAndThreeSeventyFive, 0.55f},
};

}  // namespace

float ScreenKind::RatioOfScreen() {
  Vector2 screen = Device::ScreenSize();
  return screen.x / screen.y;
}

const ScreenKind& ScreenKind::Current() {
  float ratio = RatioOfScreen();
  std::span<const ScreenKind> kinds = Upright;
  if (ratio > 1) kinds = OnTheirSide;
  auto found = std::ranges::find_if(kinds, [=](const ScreenKind& kind) { return ratio < kind.to; });
  return found == kinds.end() ? kinds.back() : *found;
}

Vector2 ScreenKind::Surplus() {
  float ratio = RatioOfScreen();
  return {std::max(1.f, ratio / Current().to), std::max(1.f, Current().from / ratio)};
}
