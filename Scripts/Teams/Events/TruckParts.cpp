#include "Scripts/Teams/Events/TruckParts.h"

#include <utility>

const char* TruckParts::MetalFor(int rank) {
  constexpr std::pair<int, const char*> Metals[] = {
      {1, "Gold"}, {2, "Silver"}, {3, "Bronze"}, {10, "Green"}, {100, "Blue"}};
  if (rank < 1) return nullptr;
  for (const auto& [lastRank, metal] : Metals) {
    if (rank <= lastRank) return metal;
  }
  return nullptr;
}

TruckParts TruckParts::OfMetal(const std::string& metal) {
  const std::string truck = "Guild_Truck_Championship_" + metal;
  return {true, truck + "_Body", truck + "_Cone", truck + "_Wheel_Back", truck + "_Wheel_Front"};
}

TruckParts TruckParts::Painted(const std::string& color) {
  const std::string truck = "Guild_Truck_" + color;
  return {false, truck + "_Body", "Guild_Truck_Cone", "Guild_Truck_Wheel_Back",
          truck + "_Wheel_Front"};
}
