#pragma once

#include "Engine/Data/Enum.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Interface/Rectangle.h"

class Camera;

/// Draws the interface elements and renderers below its object, in the order of the tree. The
/// outermost canvas fills the screen of its camera, scaled to a reference size. Without a camera it
/// stands in the world like any object, in its rectangle's own size. An inner canvas only has an
/// effect with `_ownSorting`: it is then sorted by itself, and ignores the groups and masks above.
class Canvas : public Renderer {
  FIELDS(Renderer, _reference, _match, _camera, _distance, _ownSorting)

 public:
  /// Sets the size for which elements are laid out. `match` says whether the width (0) or the
  /// height (1) decides the scale.
  void SetReference(Vector2 size, float match);
  Vector2 Reference() const { return _reference; }
  float Match() const { return _match; }
  /// Pixels per interface unit.
  float ScaleFactor() const;
  /// The camera of the outermost canvas.
  const Ref<Camera>& GetCamera() const;
  void SetCamera(const Ref<Camera>& camera);
  bool HasOwnSorting() const { return _ownSorting; }
  void SetOwnSorting(bool own) { _ownSorting = own; }
  bool IsOutermost() const;
  const Canvas& Outermost() const;
  /// Whether the canvas is as large as the screen. `ScreenSize` is in interface units.
  bool FillsScreen() const;
  Vector2 ScreenSize() const;
  /// The canvas that draws an object; none if no canvas is above it.
  static Ref<Canvas> Of(const SceneObject& object);

  void Draw(Painter& painter) override;
  bool DrawsBelow() const override { return true; }

  /// Called by layouts. Puts all canvases in front of their cameras.
  static void FollowCameras();

 protected:
  void OnCreated() override;

 private:
  void FollowCamera();

  Vector2 _reference{1080, 1920};
  float _match = 0;
  Ref<Camera> _camera;
  float _distance = 10;
  bool _ownSorting = false;
};

/// Fades, greys and blocks all elements below its object.
class CanvasGroup : public Component {
  FIELDS(Component, _alpha, _grey, _interactable, _takesTouches, _ignoresParents, _onlyNearView)

 public:
  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha) { _alpha = alpha; }
  /// How grey the elements look, from 0 to 1. Does not fade them.
  float Grey() const { return _grey; }
  bool IsInteractable() const { return _interactable; }
  void SetInteractable(bool on) { _interactable = on; }
  bool TakesTouches() const { return _takesTouches; }
  void SetTakesTouches(bool on) { _takesTouches = on; }
  bool IgnoresParents() const { return _ignoresParents; }
  void SetIgnoresParents(bool on) { _ignoresParents = on; }
  /// Whether the object is drawn only near the view. For rows of long lists; nothing on them may
  /// reach far outside their rectangles.
  bool IsOnlyNearView() const { return _onlyNearView; }
  /// How far outside the view such an object is already drawn, in its own points. Pictures are
  /// loaded when they are first drawn, and must be there when they are seen.
  static constexpr float SeenAhead = 600;

 private:
  float _alpha = 1, _grey = 0;
  bool _interactable = true, _takesTouches = true, _ignoresParents = false;
  bool _onlyNearView = false;
};

/// An interface element that can be seen. Its rectangle says where.
class Graphic : public Component {
  FIELDS(Component, _color, _takesTouches, Named(_material.name, "materialName"))

 public:
  const Color& GetColor() const { return _color; }
  void SetColor(const Color& color) { _color = color; }
  void SetAlpha(float alpha) { _color.a = alpha; }
  bool TakesTouches() const { return _takesTouches; }
  void SetTakesTouches(bool on) { _takesTouches = on; }
  /// The shared material, or the element's own copy, which `OwnMaterial` makes when first called.
  const Material* GetMaterial() const { return _material.Get(); }
  Material& OwnMaterial() { return _material.Own(); }
  void SetMaterial(std::shared_ptr<const Material> material) { _material.Set(std::move(material)); }

  virtual void Draw(Painter& painter) = 0;
  /// The size that the element asks of layouts. `width` is given when the height follows from it,
  /// otherwise 0.
  virtual Vector2 PreferredSize(float width) const { return {}; }
  void FieldsChanged() override;

 protected:
  void OnCreated() override;
  const Ref<Rectangle>& Box() const;

 private:
  Color _color;
  bool _takesTouches = true;
  MaterialSlot _material;
  mutable Ref<Rectangle> _rectangle;
};

/// A picture, whole, stretched in nine parts, or filled in part. Without a sprite it is a plain
/// area.
class Image : public Graphic {
 public:
  /// The side from which the picture is filled.
  INNER_ENUM(Fill, None, Left, Right, Bottom, Top, Radial)
  FIELDS(Graphic, _sprite, _keepAspect, _fill, _fillAmount, _clockwise, _fillOrigin)

 public:
  const Asset<Sprite>& GetSprite() const { return _sprite; }
  void SetSprite(Asset<Sprite> sprite);
  float FillAmount() const { return _fillAmount; }
  void SetFillAmount(float amount) { _fillAmount = amount; }  ///< 0 to 1
  bool KeepsAspect() const { return _keepAspect; }
  void SetKeepAspect(bool keep) { _keepAspect = keep; }
  /// Gives the rectangle the sprite's own size.
  void SetNativeSize();

  void Draw(Painter& painter) override;
  Vector2 PreferredSize(float width) const override;

 private:
  Asset<Sprite> _sprite;
  bool _keepAspect = false;
  Fill _fill = Fill::None;
  float _fillAmount = 1;
  bool _clockwise = true;
  float _fillOrigin = 90;  // degrees, where a radial fill begins
};

/// Takes touches without being seen.
class TouchArea : public Graphic {
  FIELDS(Graphic)

 public:
  void Draw(Painter&) override {}
};

/// Cuts what is drawn below its object to its rectangle. Parts that are cut away take no touches.
class Mask : public Component {
  FIELDS(Component, _margins)

 public:
  /// Distances from the sides of the rectangle, inwards.
  const Insets& Margins() const { return _margins; }
  void SetMargins(const Insets& margins) { _margins = margins; }
  /// The part that stays, in the object's own points.
  Rect Area() const;

 private:
  Insets _margins;
};
