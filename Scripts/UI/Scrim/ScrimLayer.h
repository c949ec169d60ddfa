#pragma once

#include <memory>
#include <vector>

#include "Engine/Interface/Canvas.h"

/// An object above the scrim. An interface element is lifted by canvases on the sorting layer
/// "Scrim", an object of the world by the render layer of that name, which the scrim camera draws.
class ScrimObject {
 public:
  explicit ScrimObject(const Ref<SceneObject>& object);

  void Scrim();
  void UnScrim();
  bool IsScrimmed() const { return _scrimmed; }

 private:
  /// A canvas, with its own sorting.
  struct UICanvasScrimItem {
    Ref<Canvas> canvas;
    bool hasOwnSorting = false;
    int sortingLayer = 0, order = 0;
    void Scrim() const;
    void UnScrim() const;
  };
  struct SceneObjectScrimItem {
    Ref<SceneObject> object;
    int layer = 0;
  };

  void CollectCanvases();
  void CollectWorldObjects(const Ref<SceneObject>& object);

  Ref<SceneObject> _object;
  bool _isElement;
  std::vector<UICanvasScrimItem> _canvases;
  Ref<Canvas> _addedCanvas;  // for an element without a canvas of its own
  std::vector<SceneObjectScrimItem> _worldObjects;
  bool _scrimmed = false;
};

/// Objects that are lifted and lowered together.
class ScrimLayer {
 public:
  ScrimLayer(int layerID, bool usesInvisibleScrim)
      : _layerID(layerID), _usesInvisibleScrim(usesInvisibleScrim) {}

  int LayerID() const { return _layerID; }
  bool UsesInvisibleScrim() const { return _usesInvisibleScrim; }
  bool IsEmpty() const { return _objects.empty(); }
  int Count() const { return static_cast<int>(_objects.size()); }
  std::vector<Ref<SceneObject>> SceneObjects() const;
  bool LayerContainsSceneObject(const Ref<SceneObject>& object) const;

  /// An object tagged "ScrimNotAllowed" belongs to the layer, but stays below the scrim.
  void AddSceneObject(const Ref<SceneObject>& object);
  /// Takes over an object from another layer.
  void AddScrimObject(const Ref<SceneObject>& object, std::unique_ptr<ScrimObject> scrimObject);
  std::unique_ptr<ScrimObject> TakeScrimObject(const Ref<SceneObject>& object);
  void RemoveSceneObject(const Ref<SceneObject>& object, bool bypassUnScrimming);

  void EnableScrim();
  void DisableScrim();
  /// Whether the layer has lost its last object while others were above it. It is removed when it
  /// comes to the top.
  bool IsInvalid() const { return _invalid; }
  void Invalidate() { _invalid = true; }

 private:
  struct Entry {
    Ref<SceneObject> object;
    std::unique_ptr<ScrimObject> scrimObject;
  };

  int _layerID;
  bool _usesInvisibleScrim;
  bool _scrimEnabled = false;
  bool _invalid = false;
  std::vector<Entry> _objects;
};
