#pragma once

#include "Engine/Data/Enum.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Interface/Rectangle.h"

class Camera;

/// Draws the interface elements below its object, in the order of the tree, and among them whatever
/// renderers stand there. The outermost one fills the screen of its camera, scaled to a reference
/// size; without a camera it stands in the world as its object does, with its rectangle's own size.
/// An inner one only adds a sorting of its own, and leaves the groups and masks above it.
class Canvas : public Renderer {
  FIELDS(Renderer, _reference, _match, _camera, _distance, _ownSorting)

 public:
  /// The size for which elements are laid out, and whether width (0) or height (1) decides its
  /// scale.
  void SetReference(Vector2 size, float match);
  Vector2 Reference() const { return _reference; }
  float Match() const { return _match; }
  /// Pixels for each interface unit.
  float ScaleFactor() const;
  /// That of the outermost canvas.
  const Ref<Camera>& GetCamera() const;
  void SetCamera(const Ref<Camera>& camera);
  bool HasOwnSorting() const { return _ownSorting; }
  void SetOwnSorting(bool own) { _ownSorting = own; }
  bool IsOutermost() const;
  /// Whether the screen gives it its size, in interface units.
  bool FillsScreen() const;
  Vector2 ScreenSize() const;
  /// The canvas that an object is drawn by; none outside of any.
  static Ref<Canvas> Of(const SceneObject& object);

  void Draw(Painter& painter) override;
  bool DrawsBelow() const override { return true; }

  /// For layouts: all canvases take their place before their cameras.
  static void FollowCameras();

 protected:
  void OnCreated() override;

 private:
  void FollowCamera();
  const Canvas& Outermost() const;

  Vector2 _reference{1080, 1920};
  float _match = 0;
  Ref<Camera> _camera;
  float _distance = 10;
  bool _ownSorting = false;
};

/// Fades and blocks all elements below its object as one.
class CanvasGroup : public Component {
  FIELDS(Component, _alpha, _grey, _interactable, _takesTouches, _ignoresParents, _onlyNearView)

 public:
  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha) { _alpha = alpha; }
  /// How much of its colour has gone, from 0 to 1; all on it stays as solid as it is.
  float Grey() const { return _grey; }
  bool IsInteractable() const { return _interactable; }
  void SetInteractable(bool on) { _interactable = on; }
  bool TakesTouches() const { return _takesTouches; }
  void SetTakesTouches(bool on) { _takesTouches = on; }
  bool IgnoresParents() const { return _ignoresParents; }
  void SetIgnoresParents(bool on) { _ignoresParents = on; }
  /// For the rows of a long list, with nothing that hangs far outside of their rectangles: those
  /// that have been scrolled far away are not drawn.
  bool IsOnlyNearView() const { return _onlyNearView; }
  /// How far before it comes into view such a row is drawn, in its own points: pictures are loaded
  /// when they are first drawn, and must be there when they are seen.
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
  /// The shared material, or this element's own copy of it, made when first asked for.
  const Material* GetMaterial() const { return _material.Get(); }
  Material& OwnMaterial() { return _material.Own(); }
  void SetMaterial(std::shared_ptr<const Material> material) { _material.Set(std::move(material)); }

  virtual void Draw(Painter& painter) = 0;
  /// What layouts ask: the size it would like, with `width` given when heights follow from it (0:
  /// not given).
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

/// A picture, whole, stretched in nine parts, or filled in part. Without one it is a plain area.
class Image : public Graphic {
 public:
  /// From which side.
  INNER_ENUM(Fill, None, Left, Right, Bottom, Top, Radial)
  FIELDS(Graphic, _sprite, _keepAspect, _fill, _fillAmount, _clockwise, _fillOrigin)

 public:
  const Asset<Sprite>& GetSprite() const { return _sprite; }
  void SetSprite(Asset<Sprite> sprite);
  float FillAmount() const { return _fillAmount; }
  void SetFillAmount(float amount) { _fillAmount = amount; }  ///< 0 to 1
  bool KeepsAspect() const { return _keepAspect; }
  void SetKeepAspect(bool keep) { _keepAspect = keep; }
  /// Gives its rectangle the sprite's own size.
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

/// Cuts what is drawn below its object to its rectangle, and keeps touches off what it cuts away.
class Mask : public Component {
  FIELDS(Component, _margins)

 public:
  /// Inwards.
  const Insets& Margins() const { return _margins; }
  void SetMargins(const Insets& margins) { _margins = margins; }
  /// In its object's own points.
  Rect Area() const;

 private:
  Insets _margins;
};
