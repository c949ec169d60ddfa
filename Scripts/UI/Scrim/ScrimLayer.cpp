#include "Scripts/UI/Scrim/ScrimLayer.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Drawing/Layers.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"

// ScrimObject

ScrimObject::ScrimObject(const Ref<SceneObject>& object)
    : _object(object), _isElement(object->Layer() == Layers::Render("UI")) {
  if (_isElement)
    CollectCanvases();
  else
    CollectWorldObjects(object);
}

void ScrimObject::CollectCanvases() {
  // A canvas without its own sorting is drawn with the canvas that contains it.
  for (const Ref<Canvas>& canvas : _object->GetAllBelow<Canvas>(true)) {
    if (canvas->HasOwnSorting() || canvas->Object() == _object)
      _canvases.push_back(
          {canvas, canvas->HasOwnSorting(), canvas->SortingLayer(), canvas->Order()});
  }
}

void ScrimObject::CollectWorldObjects(const Ref<SceneObject>& object) {
  if (object->Tag() != Constants::ObjectTagScrimNotAllowed)
    _worldObjects.push_back({object, object->Layer()});
  for (const Ref<SceneObject>& child : object->Children()) CollectWorldObjects(child);
}

/// Canvases keep the order of their layers when all are lifted to the same one.
static int ScrimmedOrder(int sortingLayer, int order) { return order + 100 * sortingLayer; }

static void Sort(Canvas& canvas, bool ownSorting, int sortingLayer, int order) {
  canvas.SetOwnSorting(ownSorting);
  canvas.SetSortingLayer(sortingLayer);
  canvas.SetOrder(order);
}

void ScrimObject::UICanvasScrimItem::Scrim() const {
  int from = hasOwnSorting ? sortingLayer : Layers::Sorting("UI");
  if (canvas) Sort(*canvas, true, Layers::Sorting("Scrim"), ScrimmedOrder(from, order));
}

void ScrimObject::UICanvasScrimItem::UnScrim() const {
  if (canvas) Sort(*canvas, hasOwnSorting, sortingLayer, order);
}

void ScrimObject::Scrim() {
  if (_scrimmed || !_object) return;
  _scrimmed = true;
  for (const UICanvasScrimItem& item : _canvases) item.Scrim();
  // The canvas that was added before is still found while a frame's removals run.
  Ref<Canvas> own = _object->Get<Canvas>();
  if (_isElement && (!own || own == _addedCanvas)) {
    _addedCanvas = _object->Add<Canvas>();
    UICanvasScrimItem{_addedCanvas}.Scrim();
  }
  int layer = Layers::Render(Constants::ScrimLayerName);
  for (const SceneObjectScrimItem& item : _worldObjects) {
    if (item.object) item.object->SetLayer(layer);
  }
}

/// Gives objects the layer of their parent if they were made, or first seen, below a lifted one.
static void FollowParentsDown(SceneObject& object, int lifted) {
  if (object.Layer() == lifted && object.Parent()) object.SetLayer(object.Parent()->Layer());
  for (const Ref<SceneObject>& child : object.Children()) FollowParentsDown(*child, lifted);
}

void ScrimObject::UnScrim() {
  if (!_scrimmed) return;
  _scrimmed = false;
  for (const UICanvasScrimItem& item : _canvases) item.UnScrim();
  if (_addedCanvas) {
    _addedCanvas->SetOwnSorting(false);
    _addedCanvas->RemoveComponent();
  }
  int lifted = Layers::Render(Constants::ScrimLayerName);
  for (const SceneObjectScrimItem& item : _worldObjects) {
    if (item.object && item.layer != lifted) item.object->SetLayer(item.layer);
  }
  if (!_isElement && _object) FollowParentsDown(*_object, lifted);
}

// ScrimLayer

std::vector<Ref<SceneObject>> ScrimLayer::SceneObjects() const {
  std::vector<Ref<SceneObject>> objects;
  for (const Entry& entry : _objects) objects.push_back(entry.object);
  return objects;
}

bool ScrimLayer::LayerContainsSceneObject(const Ref<SceneObject>& object) const {
  return std::ranges::find(_objects, object, &Entry::object) != _objects.end();
}

void ScrimLayer::AddSceneObject(const Ref<SceneObject>& object) {
  bool isAllowed = object->Tag() != Constants::ObjectTagScrimNotAllowed;
  if (!isAllowed) {
    DebugLog::LogWarning(Format(
        "Trying to add a SceneObject this has the scrim not allowed tag: {0}", object->Name()));
  }
  AddScrimObject(object, isAllowed ? std::make_unique<ScrimObject>(object) : nullptr);
}

void ScrimLayer::AddScrimObject(const Ref<SceneObject>& object,
                                std::unique_ptr<ScrimObject> scrimObject) {
  if (scrimObject && _scrimEnabled)
    scrimObject->Scrim();
  else if (scrimObject)
    scrimObject->UnScrim();
  _objects.push_back({object, std::move(scrimObject)});
}

std::unique_ptr<ScrimObject> ScrimLayer::TakeScrimObject(const Ref<SceneObject>& object) {
  auto entry = std::ranges::find(_objects, object, &Entry::object);
  return entry == _objects.end() ? nullptr : std::move(entry->scrimObject);
}

void ScrimLayer::RemoveSceneObject(const Ref<SceneObject>& object, bool bypassUnScrimming) {
  auto entry = std::ranges::find(_objects, object, &Entry::object);
  if (entry == _objects.end()) return;
  if (entry->scrimObject && !bypassUnScrimming) entry->scrimObject->UnScrim();
  _objects.erase(entry);
}

void ScrimLayer::EnableScrim() {
  for (const Entry& entry : _objects) {
    if (entry.scrimObject) entry.scrimObject->Scrim();
  }
  _scrimEnabled = true;
}

void ScrimLayer::DisableScrim() {
  for (const Entry& entry : _objects) {
    if (entry.scrimObject) entry.scrimObject->UnScrim();
  }
  _scrimEnabled = false;
}
