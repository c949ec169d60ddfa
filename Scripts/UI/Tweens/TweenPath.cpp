#include "Scripts/UI/Tweens/TweenPath.h"

#include "Engine/Data/Register.h"

REGISTER(TweenPath)

BezierPath TweenPath::InWorld() const {
  return Through([](const SceneObject& point) { return point.Position(); });
}

BezierPath TweenPath::Local() const {
  return Through([](const SceneObject& point) { return point.LocalPosition(); });
}

Vector3 TweenPath::Start() const {
  return Object()->ChildCount() ? Object()->Child(0)->Position() : Object()->Position();
}

BezierPath TweenPath::Through(Vector3 (*place)(const SceneObject&)) const {
  std::vector<Vector3> points;
  for (const Ref<SceneObject>& point : Object()->Children()) {
    // Each segment begins where the last one ended.
    if (!points.empty() && points.size() % 4 == 0) points.push_back(points.back());
    points.push_back(place(*point));
  }
  return BezierPath(std::move(points));
}
