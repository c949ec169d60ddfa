#pragma once

#include <string>

/// The content ids of the pictures that make up a team's food truck.
struct TruckParts {
  bool IsMetal = false;
  std::string Body, Cone, Wheel_Back, Wheel_Front;

  /// The metal for a championship's best hundred teams; null for other ranks.
  static const char* MetalFor(int rank);
  static TruckParts OfMetal(const std::string& metal);
  /// Only body and front wheel are painted.
  static TruckParts Painted(const std::string& color);
};
