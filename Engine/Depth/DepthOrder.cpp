#include "Engine/Depth/DepthOrder.h"

#include <algorithm>
#include <numeric>
#include <queue>

namespace {

/// Things whose feet are farther apart than this, from left to right, hide nothing of each other.
constexpr float Reach = 2;
constexpr float WalkersReach = 1.2f;
/// How far a walker stays in front of what is behind it, so that others find room between.
constexpr float Step = 1.0f / 512;

float HeightAt(std::span<const Vector2> line, float x) {
  for (std::size_t i = 1; i < line.size(); ++i) {
    Vector2 a = line[i - 1], b = line[i];
    if (x <= b.x)
      return Lerp(a.y, b.y, std::clamp((x - a.x) / std::max(b.x - a.x, 1e-5f), 0.f, 1.f));
  }
  return line.back().y;
}

}  // namespace

bool DepthOrder::IsBehind(std::span<const Vector2> a, std::span<const Vector2> b) {
  float left = std::max(a.front().x, b.front().x), right = std::min(a.back().x, b.back().x);
  float x = (left + right) / 2;
  return HeightAt(a, x) > HeightAt(b, x);
}

std::vector<int> DepthOrder::Sort(const std::vector<FootLine>& lines) {
  std::vector<int> fromLeft(lines.size());
  std::iota(fromLeft.begin(), fromLeft.end(), 0);
  std::vector<int> fromBack = fromLeft;
  auto highest = [&](int i) { return std::ranges::max(lines[i], {}, &Vector2::y).y; };
  std::ranges::stable_sort(fromLeft, {}, [&](int i) { return lines[i].front().x; });
  std::ranges::stable_sort(fromBack, std::greater(), highest);

  std::vector<std::vector<int>> hides(lines.size());
  std::vector<int> behind(lines.size());  // how many things must come before each
  for (std::size_t i = 0; i < fromLeft.size(); ++i) {
    float end = lines[fromLeft[i]].back().x + Reach;
    for (std::size_t j = i + 1; j < fromLeft.size(); ++j) {
      if (lines[fromLeft[j]].front().x > end) break;
      int first = std::min(fromLeft[i], fromLeft[j]), second = std::max(fromLeft[i], fromLeft[j]);
      if (IsBehind(lines[second], lines[first])) std::swap(first, second);
      hides[first].push_back(second);
      ++behind[second];
    }
  }

  std::vector<int> rank(lines.size());
  for (std::size_t i = 0; i < fromBack.size(); ++i) rank[fromBack[i]] = static_cast<int>(i);
  std::priority_queue<int, std::vector<int>, std::greater<>> free;  // ranks
  for (int i : fromBack) {
    if (behind[i] == 0) free.push(rank[i]);
  }
  std::vector<int> sorted;
  std::vector<bool> isDone(lines.size());
  auto next = fromBack.begin();
  while (sorted.size() < lines.size()) {
    // Three things can hide each other in a ring. Then the farthest of them comes first.
    while (isDone[*next]) ++next;
    int taken = free.empty() ? *next : fromBack[free.top()];
    if (!free.empty()) free.pop();
    if (isDone[taken]) continue;
    isDone[taken] = true;
    sorted.push_back(taken);
    for (int hiding : hides[taken]) {
      if (--behind[hiding] == 0 && !isDone[hiding]) free.push(rank[hiding]);
    }
  }
  return sorted;
}

void DepthOrder::Standing::Add(FootLine line, float distance) {
  _things.push_back({std::move(line), distance});
}

float DepthOrder::Standing::DistanceOf(const FootLine& walker) const {
  float far = 0, near = 0;
  // If things to the left and right of the walker contradict each other, the nearer ones count.
  for (float reach = WalkersReach; near >= far && reach > 0.1f; reach /= 2) {
    float left = walker.front().x - reach, right = walker.back().x + reach;
    far = Farthest + Step, near = Nearest - Step;
    for (const Thing& thing : _things) {
      if (thing.line.front().x > right || thing.line.back().x < left) continue;
      if (IsBehind(walker, thing.line))
        near = std::max(near, thing.distance);
      else
        far = std::min(far, thing.distance);
    }
  }
  return far - std::min(Step, std::abs(far - near) / 2);
}
