#include "Engine/App/PicturePace.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr double LongestStep = 1. / 30;

/// A longer gap is a load or a sleep, after which nothing should have moved far.
constexpr double LongestShared = 0.5;

}  // namespace

int PicturePace::Frames(double elapsed, double drawing) {
  // A single slow picture does not mean a slow screen: it may show something for the first time.
  const double usual = std::min(drawing, std::exchange(_drawing, drawing));
  // If the frames themselves take long, more of them would only delay the next picture, and that
  // would ask for even more.
  const double step = std::max(LongestStep, (elapsed - drawing) / _frames);
  _frames = elapsed > LongestShared ? 1 : std::max(1, static_cast<int>(std::ceil(usual / step)));
  return _frames;
}
