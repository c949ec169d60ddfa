#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "Engine/Data/Fields.h"
#include "Engine/Drawing/DrawList.h"

/// How a picture's pixels are coloured: an entry of Content/Data/Materials.json. Shared by all that
/// name it, unless one asks for its own. Values are read and set by the names of its fields.
class Material {
 public:
  void SetNumber(std::string_view value, float number);
  Color GetColor(std::string_view value) const;
  void SetColor(std::string_view value, const Color& color);
  /// Only a colour: neither an effect nor a gradient, and the picture where it is.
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
  /// its place on one side comes in on the other.
  Vector2 offset;

  RECORD(effect, amount, tint, additive, upper, lower, offset, Unsaved(name))
};

/// What something is drawn with: a shared material, found by its name, or a copy of its own.
class MaterialSlot {
 public:
  const Material* Get() const { return _material.get(); }
  void Set(std::shared_ptr<const Material> material);
  /// The copy, made when first asked for.
  Material& Own();
  /// Finds the material anew if the name has changed.
  void Find();

  std::string name;

 private:
  std::shared_ptr<const Material> _material;
  bool _isOwn = false;
};
