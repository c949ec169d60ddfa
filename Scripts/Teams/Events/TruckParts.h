#pragma once

#include <string>

/// The pictures of which a team's food truck is put together, by their content ids.
struct TruckParts {
  bool IsMetal = false;
  std::string Body, Cone, Wheel_Back, Wheel_Front;

  /// The best hundred teams of a championship drive metal; none for other ranks.
  static const char* MetalFor(int rank);
  static TruckParts OfMetal(const std::string& metal);
  /// Only body and front wheel are painted.
  static TruckParts Painted(const std::string& color);
};
