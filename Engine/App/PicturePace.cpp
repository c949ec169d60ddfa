#include "Engine/App/PicturePace.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr double LongestStep = 1. / 30;

/// What takes longer is a load or a sleep, behind which nothing shall have moved far.
constexpr double LongestShared = 0.5;

}  // namespace

int PicturePace::Frames(double elapsed, double drawing) {
  // One that takes long is no slow screen yet: it shows something for the first time.
  const double usual = std::min(drawing, std::exchange(_drawing, drawing));
  // Where frames take long themselves, more of them would only delay the next picture, and that one
  // would ask for more again.
  const double step = std::max(LongestStep, (elapsed - drawing) / _frames);
  _frames = elapsed > LongestShared ? 1 : std::max(1, static_cast<int>(std::ceil(usual / step)));
  return _frames;
}
