#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "Engine/Drawing/DrawList.h"

/// How a picture's pixels are coloured. Shared by all that name it, unless one asks for its own.
/// Values are set by name: "effect" (Plain, Grey, Sheen, Flash), "amount", "tint", "additive",
/// "upper" and "lower" of a gradient.
class Material {
 public:
  float GetNumber(std::string_view name) const;
  void SetNumber(std::string_view name, float value);
  Color GetColor(std::string_view name) const;
  void SetColor(std::string_view name, const Color& value);
  std::shared_ptr<Material> Copy() const { return std::make_shared<Material>(*this); }

  std::string name;
  DrawEffect effect = DrawEffect::Plain;
  float amount = 0;
  Color tint;
  bool additive = false;
  Color upper, lower;  ///< multiplied with the picture's upper and lower edge
};
