#include "Scripts/Effects/Pieces/RippleClips.h"

#include <algorithm>

#include "Engine/Animation/Clip.h"
#include "Engine/Content/Asset.h"
#include "Scripts/Board/Model/BoardConstants.h"

namespace {

struct Strength {
  const char* clip;
  float cells;
};
constexpr Strength Big{Constants::AOEBigRippleAnimationName, 0.34f};
constexpr Strength Small{Constants::AOESmallRippleAnimationName, 0.2f};
constexpr Strength Min{Constants::AOEMinRippleAnimationName, 0.1f};

/// Directions, clockwise from straight up. Rows: below, level with and above the blast. Columns:
/// left to right.
constexpr int Degrees[3][3] = {{225, 180, 135}, {270, 0, 90}, {315, 0, 45}};

Curve Times(const Curve& curve, float factor) {
  std::vector<Curve::Key> keys = curve.Keys();
  for (Curve::Key& key : keys) key.value *= factor;
  return Curve(std::move(keys));
}

void MakeClip(const std::string& name, const Vector3& push) {
  auto model = Assets::Get<Clip>("BlastRipple");
  if (!model) return;
  auto clip = std::make_shared<Clip>(*model);
  for (Clip::Track& track : clip->tracks) {
    if (track.field == "position")
      track.curves = {Times(track.curves.front(), push.x), Times(track.curves.back(), push.y)};
  }
  Assets::Put(typeid(Clip), name, clip);
}

}  // namespace

std::string RippleClip(int rows, int columns, int centerLayer) {
  int beyond = std::abs(rows) + std::abs(columns) - centerLayer;
  const Strength& strength = beyond == 0 ? Big : beyond == 1 ? Small : Min;
  int up = std::clamp(rows, -1, 1), right = std::clamp(columns, -1, 1);

  constexpr std::string_view Mark = "$DEGREE$";
  std::string name = strength.clip;
  name.replace(name.find(Mark), Mark.size(), std::to_string(Degrees[up + 1][right + 1]));
  if (!Assets::Has<Clip>(name)) {
    Vector3 way = up || right ? Vector3(right, up).Normalized() : Vector3(0, 1);
    MakeClip(name, way * strength.cells);
  }
  return name;
}
