#include "Engine/Drawing/SceneDrawing.h"

#include <algorithm>
#include <cmath>
#include <typeinfo>
#include <unordered_map>
#include <utility>

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/PictureLoading.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Scene/World.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

namespace {

/// Groups and masks that hold for one object and all below it.
struct Scope {
  int outer = -1;
  Ref<RendererGroup> group;
  Ref<SpriteMask> mask;
  std::uint32_t treePlace = 0;
  // Of this frame:
  std::uint64_t key = 0;  // of the outermost group that is sorted as one; 0 for none
  std::uint32_t keyPlace = 0;
  Color tint;
  Rect clip = NoClip;  // for one camera
};

/// A renderer and its place in the drawing order: first that of the group that is sorted as one, if
/// any, then its own.
struct Turn {
  std::uint64_t key = 0, innerKey = 0;
  std::uint32_t treePlace = 0, innerPlace = 0;
  int scope = -1;
  Renderer* renderer = nullptr;

  int SortingLayer() const { return static_cast<int>(key >> 48) - 1; }
  friend bool operator<(const Turn& a, const Turn& b) {
    if (a.key != b.key) return a.key < b.key;
    if (a.treePlace != b.treePlace) return a.treePlace < b.treePlace;
    if (a.innerKey != b.innerKey) return a.innerKey < b.innerKey;
    return a.innerPlace < b.innerPlace;
  }
};

enum class Part { Other, Renderer, Group, Mask };

/// Remembers the classes, because this is asked for every component of all scenes whenever the tree
/// has changed.
Part PartOf(Component& component) {
  static std::unordered_map<const std::type_info*, Part> known;
  auto [found, isNew] = known.try_emplace(&typeid(component), Part::Other);
  if (isNew && dynamic_cast<Renderer*>(&component)) found->second = Part::Renderer;
  if (isNew && dynamic_cast<RendererGroup*>(&component)) found->second = Part::Group;
  if (isNew && dynamic_cast<SpriteMask*>(&component)) found->second = Part::Mask;
  return found->second;
}

/// All renderers of all scenes, kept in order from frame to frame.
class RendererList {
 public:
  void Refresh() {
    if (_treeVersion != World::TreeVersion()) Collect();
    for (Scope& scope : _scopes) Refresh(scope);
    bool sorted = true;
    for (std::size_t i = 0; i < _turns.size(); ++i) {
      Turn& turn = _turns[i];
      if (turn.renderer->IsActive()) {  // the place of one that is not drawn does not matter
        turn.key = KeyOf(*turn.renderer);
        turn.treePlace = turn.innerPlace;
        turn.innerKey = 0;
        if (turn.scope >= 0 && _scopes[turn.scope].key) {
          turn.innerKey = std::exchange(turn.key, _scopes[turn.scope].key);
          turn.treePlace = _scopes[turn.scope].keyPlace;
        }
      }
      sorted = sorted && (i == 0 || _turns[i - 1] < turn);
    }
    if (!sorted) std::sort(_turns.begin(), _turns.end());
  }

  void Draw(const Camera& camera, DrawList& list) {
    Affine toPixels = camera.ToPixels();
    toPixels.origin = toPixels.Point(-Vector3(camera.ShakeOffset()));
    Painter painter(list, toPixels);
    for (Scope& scope : _scopes) {
      scope.clip = scope.outer < 0 ? NoClip : _scopes[scope.outer].clip;
      if (!scope.mask || !scope.mask->IsActive()) continue;
      painter.SetClip(scope.clip);
      painter.NarrowClip(scope.mask->Object()->World(), scope.mask->Area());
      scope.clip = painter.Clip();
    }
    static const Scope none;
    int last = -2;
    for (const Turn& turn : _turns) {
      Renderer& renderer = *turn.renderer;
      if (!IsSeen(turn, camera)) continue;
      if (turn.scope != last) {
        const Scope& scope = turn.scope < 0 ? none : _scopes[turn.scope];
        painter.SetTint(scope.tint);
        painter.SetClip(scope.clip);
        last = turn.scope;
      }
      if (painter.Tint().a > 0) Draw(renderer, painter);
    }
  }

  void AddCanvases(const Ref<Camera>& camera, std::vector<SceneDrawing::Drawn>& into) const {
    for (const Turn& turn : _turns) {
      if (turn.renderer->DrawsBelow() && IsSeen(turn, *camera))
        into.push_back({camera, turn.renderer});
    }
  }

 private:
  static bool IsSeen(const Turn& turn, const Camera& camera) {
    const Renderer& renderer = *turn.renderer;
    if (!renderer.IsActive() || !renderer.GetLife()->Tests()) return false;
    const SceneObject& object = *renderer.Object();
    return camera.Sees(object.Layer(), turn.SortingLayer()) && !World::IsGoing(object);
  }

  static void Draw(Renderer& renderer, Painter& painter) {
    try {
      renderer.Draw(painter);
    } catch (...) {
      Log::CurrentException(std::string(renderer.GetClass().Name()) + ".Draw");
    }
  }

  void Refresh(Scope& scope) {
    static const Scope none;
    const Scope& outer = scope.outer < 0 ? none : _scopes[scope.outer];
    scope.tint = outer.tint;
    scope.key = outer.key;
    scope.keyPlace = outer.keyPlace;
    if (!scope.group || !scope.group->IsActive()) return;
    scope.tint = scope.tint * scope.group->Tint();
    scope.tint.a *= scope.group->Alpha();
    if (!scope.group->SortsAsOne() || scope.key) return;
    scope.key = KeyOf(*scope.group);
    scope.keyPlace = scope.treePlace;
  }

  /// Layer, order and distance in one number, never 0.
  template <class Sorted>
  static std::uint64_t KeyOf(const Sorted& sorted) {
    // Differences in distance below this come from rounding.
    constexpr float StepsPerUnit = 4096;
    float z = sorted.Object()->World().origin.z * StepsPerUnit;
    // Broken content can give a place that is no number. `clamp` would keep it.
    auto distance = static_cast<std::int64_t>(std::fmin(std::fmax(z, -2e9f), 2e9f));
    auto layer = static_cast<std::uint64_t>(sorted.SortingLayer() + 1);
    auto order = static_cast<std::uint64_t>(std::clamp(sorted.Order(), -32768, 32767) + 32768);
    return layer << 48 | order << 32 | static_cast<std::uint64_t>(2'000'000'000 - distance);
  }

  void Collect() {
    _treeVersion = World::TreeVersion();
    _turns.clear();
    _scopes.clear();
    for (Scene* scene : World::Scenes()) {
      for (SceneObject* root : scene->AllRoots()) Collect(*root, -1, false);
    }
  }

  void Collect(SceneObject& object, int scope, bool drawnFromAbove) {
    Scope own{.outer = scope};
    std::size_t first = _turns.size();
    own.treePlace = static_cast<std::uint32_t>(first);
    for (Component* component : object.Components()) {
      Part part = PartOf(*component);
      if (part == Part::Group) own.group = static_cast<RendererGroup*>(component);
      if (part == Part::Mask) own.mask = static_cast<SpriteMask*>(component);
      if (part != Part::Renderer) continue;
      auto* renderer = static_cast<Renderer*>(component);
      if (!drawnFromAbove || renderer->DrawsBelow())
        _turns.push_back(
            {.innerPlace = static_cast<std::uint32_t>(_turns.size()), .renderer = renderer});
    }
    if (own.group || own.mask) {
      scope = static_cast<int>(_scopes.size());
      _scopes.push_back(own);
    }
    for (std::size_t i = first; i < _turns.size(); ++i) {
      _turns[i].scope = scope;
      drawnFromAbove = drawnFromAbove || _turns[i].renderer->DrawsBelow();
    }
    for (SceneObject* child : object.AllChildren()) Collect(*child, scope, drawnFromAbove);
  }

  std::vector<Turn> _turns;
  std::vector<Scope> _scopes;  // outer ones first
  unsigned _treeVersion = 0;
};

RendererList renderers;
DrawList list;
bool isListOld = false;  // a frame was skipped since it was filled
std::int64_t framesDrawn = 0;
std::int64_t framesWanted = 0;  // up to which number frames have to be drawn for `Capture`

void Fill(const DrawDevice& device, const Color& color) {
  Vector2 size = device.Size();
  std::uint32_t packed = Premultiplied(color);
  Vertex* corner = list.AddQuads({}, 1);
  corner[0] = {0, 0, 0, 0, packed};
  corner[1] = {size.x, 0, 0, 0, packed};
  corner[2] = {size.x, size.y, 0, 0, packed};
  corner[3] = {0, size.y, 0, 0, packed};
}

std::vector<Ref<Camera>> CamerasInOrder() {
  std::vector<Ref<Camera>> cameras = World::FindAll<Camera>();
  std::erase_if(cameras, [](const Ref<Camera>& camera) { return !camera->IsActive(); });
  std::stable_sort(cameras.begin(), cameras.end(),
                   [](const auto& a, const auto& b) { return a->Depth() < b->Depth(); });
  return cameras;
}

}  // namespace

std::vector<SceneDrawing::Drawn> SceneDrawing::CanvasesInOrder() {
  renderers.Refresh();
  std::vector<Drawn> canvases;
  for (const Ref<Camera>& camera : CamerasInOrder()) renderers.AddCanvases(camera, canvases);
  return canvases;
}

void SceneDrawing::DrawFrame(DrawDevice& device) {
  list.Clear();
  isListOld = false;
  renderers.Refresh();
  Color background{0, 0, 0, 1};
  for (const Ref<Camera>& camera : CamerasInOrder()) {
    if (camera->Clears() && list.Batches().empty())
      background = camera->Background();
    else if (camera->Clears())
      Fill(device, camera->Background());
    renderers.Draw(*camera, list);
  }
  FinishPictures(list);
  device.Draw(list, background);
  ++framesDrawn;
}

void SceneDrawing::SkipFrame() { isListOld = true; }

Task<> SceneDrawing::UntilWhole(double longest) {
  double end = Clock::Unscaled() + longest;
  co_await Until(
      [end] { return (!isListOld && ArePicturesThere(list)) || Clock::Unscaled() >= end; });
}

Task<Bitmap> SceneDrawing::Capture() {
  framesWanted = framesDrawn + 1;
  co_await Until([known = framesDrawn] { return framesDrawn > known; });
  co_return DrawDevice::Current()->Capture();
}

bool SceneDrawing::IsCaptured() { return framesDrawn < framesWanted; }

static const Reset resetSceneDrawing(SceneDrawing::Clear);

void SceneDrawing::Clear() {
  list = DrawList();
  isListOld = false;
  renderers = RendererList();
}
