#include "Engine/Interface/Layout.h"

#include <utility>

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/LayoutPass.h"
#include "Engine/Interface/Parts.h"
#include "Engine/Scene/World.h"

REGISTER(LayoutPart)
REGISTER(LayoutElement)
REGISTER(LayoutGroup)
REGISTER(LineLayout)
REGISTER(GridLayout)
REGISTER(FlowLayout)
REGISTER(SizeFitter)
REGISTER(AspectFitter)

void LayoutPart::Changed() { Layout::Mark(*Object()); }

void LayoutElement::SetMin(Vector2 size) {
  Change(_minWidth, size.x);
  Change(_minHeight, size.y);
}

void LayoutElement::SetPreferred(Vector2 size) {
  Change(_preferredWidth, size.x);
  Change(_preferredHeight, size.y);
}

/// The elements that wait for the next layout.
class LayoutMarks {
 public:
  bool IsEmpty() const { return _marked.empty(); }

  void Add(Rectangle* rectangle) {
    if (!rectangle || std::exchange(rectangle->_isMarked, true)) return;
    _marked.push_back(rectangle);
    if (!_isRunning) SceneObject::settlePlaces = &Layout::Finish;
  }

  /// Called when the children of an object, their order or activity have changed.
  void AddChanged(SceneObject& parent) {
    Rectangle* rectangle = FindPart<Rectangle>(parent, InterfacePart::Rectangle);
    if (!rectangle) return;
    if (FindPart<LayoutGroup>(parent, InterfacePart::LayoutGroup)) return Add(rectangle);
    // Without a layout, children do not affect each other. Only those that came from another parent
    // have to be placed.
    for (SceneObject* child : parent.AllChildren()) {
      Rectangle* own = FindPart<Rectangle>(*child, InterfacePart::Rectangle);
      if (own && own->_heldTo != &parent) Add(own);
    }
  }

  void Run() {
    SceneObject::settlePlaces = nullptr;
    // `OnRectChanged` may mark more elements. Those that never settle wait for the next frame.
    for (int round = 0; round < 10 && !_marked.empty(); ++round) {
      LayoutPass pass;
      _isRunning = true;
      for (const Ref<Rectangle>& rectangle : std::exchange(_marked, {})) {
        if (!rectangle || !rectangle->_isMarked) continue;
        try {
          pass.LayOut(TopOf(*rectangle));
        } catch (...) {
          Log::CurrentException("layout of " + rectangle->Object()->Name());
        }
        rectangle->_isMarked = false;
      }
      _isRunning = false;
      pass.TellChanges();
    }
    if (_marked.empty()) SceneObject::settlePlaces = nullptr;
  }

  bool IsRunning() const { return _isRunning; }
  void Clear() {
    _marked.clear();
    SceneObject::settlePlaces = nullptr;
  }

 private:
  /// The topmost object that has to be laid out because of `rectangle`: a marked one above it, or
  /// one whose layout depends on it.
  static SceneObject& TopOf(const Rectangle& rectangle) {
    SceneObject* top = rectangle.Object().Get();
    bool counts = true;
    for (Ref<SceneObject> at = top->Parent(); at; at = at->Parent()) {
      const Rectangle* above = FindPart<Rectangle>(*at, InterfacePart::Rectangle);
      counts = (above && above->_isMarked) ||
               (counts && FindPart<LayoutGroup>(*at, InterfacePart::LayoutGroup));
      if (counts) top = at.Get();
    }
    return *top;
  }

  std::vector<Ref<Rectangle>> _marked;
  bool _isRunning = false;
};

namespace Layout {
namespace {

LayoutMarks& Marks() {
  static LayoutMarks marks;
  return marks;
}

const bool followsTree = [] {
  World::treeChanged = [](SceneObject& parent) { Marks().AddChanged(parent); };
  return true;
}();
const Reset resetLayout([] { Marks().Clear(); });

}  // namespace

void Mark(const SceneObject& object) {
  Marks().Add(FindPart<Rectangle>(object, InterfacePart::Rectangle));
}

void MarkWish(const SceneObject& object) {
  const Ref<SceneObject> parent = object.Parent();
  if ((parent && FindPart<LayoutGroup>(*parent, InterfacePart::LayoutGroup)) ||
      FindPart<SizeFitter>(object, InterfacePart::SizeFitter))
    Mark(object);
}

void Rebuild(const SceneObject& object) {
  Mark(object);
  Finish();
}

void RunMarked() {
  Canvas::FollowCameras();
  Marks().Run();
}

bool IsAnythingMarked() { return !Marks().IsEmpty(); }

void Finish() {
  if (!Marks().IsEmpty() && !Marks().IsRunning()) Marks().Run();
}

}  // namespace Layout
