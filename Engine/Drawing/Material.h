#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "Engine/Data/Fields.h"
#include "Engine/Drawing/DrawList.h"

/// How a picture's pixels are coloured: an entry of Content/Data/Materials.json. Shared by all that
/// name it, except those that ask for a copy. Values are read and set by the names of its fields.
class Material {
 public:
  void SetNumber(std::string_view value, float number);
  Color GetColor(std::string_view value) const;
  void SetColor(std::string_view value, const Color& color);
  /// Whether it only colours the picture, without an effect, gradient or offset.
  bool IsPlain() const {
    return effect == DrawEffect::Plain && upper == lower && offset == Vector2();
  }
  std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

  std::string name;
  DrawEffect effect = DrawEffect::Plain;
  float amount = 0;
  Color tint;
  bool additive = false;
  Color upper, lower;  ///< multiplied with the picture's upper and lower edge
  /// How far the picture has moved to the left and down, in parts of its size, 0 to 1. What leaves
  /// on one side comes in on the other.
  Vector2 offset;

  RECORD(effect, amount, tint, additive, upper, lower, offset, Unsaved(name))
};

/// The material of a renderer or element: a shared one, found by its name, or a copy of its own.
class MaterialSlot {
 public:
  const Material* Get() const { return _material.get(); }
  void Set(std::shared_ptr<const Material> material);
  /// The slot's own copy, made when first called.
  Material& Own();
  /// Looks up the material again if the name has changed.
  void Find();

  std::string name;

 private:
  std::shared_ptr<const Material> _material;
  bool _isOwn = false;
};
