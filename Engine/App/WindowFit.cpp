#include "Engine/App/WindowFit.h"

#include <algorithm>
#include <cmath>

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace WindowFit {
namespace {

// Apart from the stored settings, which are deleted when an account is reset.
constexpr const char* MemoryFile = "Window.json";

float Length(float wanted) { return std::max<float>(std::round(wanted), LeastSize); }

/// If there is too little room, the start stays in it, because the title bar is there.
float Start(float middle, float length, float roomStart, float roomLength) {
  float centred = std::floor(middle - length / 2);
  return std::max(std::min(centred, roomStart + roomLength - length), roomStart);
}

}  // namespace

Rect Within(const Rect& room, Vector2 size, Vector2 middle) {
  if (size.x > room.width || size.y > room.height) size = room.Fitted(size).Size();
  float width = Length(size.x), height = Length(size.y);
  return {Start(middle.x, width, room.x, room.width), Start(middle.y, height, room.y, room.height),
          width, height};
}

std::optional<Memory> Recall() {
  const Value stored = ParseJson(Files::Read(MemoryFile).value_or(""));
  int width = stored["width"].ToInt(), height = stored["height"].ToInt();
  if (width <= 0 || height <= 0) return std::nullopt;
  return Memory{{static_cast<float>(width), static_cast<float>(height)},
                stored["maximised"].ToBool()};
}

void Remember(const Memory& memory) {
  Files::Write(MemoryFile, WriteJson(ValueMap{{"width", static_cast<int>(memory.size.x)},
                                              {"height", static_cast<int>(memory.size.y)},
                                              {"maximised", memory.isMaximised}}));
}

}  // namespace WindowFit
