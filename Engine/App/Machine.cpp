#include "Engine/App/Machine.h"

#include <cstdint>
#include <fstream>

#include <unistd.h>

namespace Machine {
namespace {

constexpr std::int64_t Megabyte = 1 << 20;

std::string drawingUnit;
DrawingInterface drawingInterface = DrawingInterface::None;

}  // namespace

/// "model name : ..." on a desktop, "Hardware : ..." on many phones.
std::string ProcessorType() {
  std::ifstream file("/proc/cpuinfo");
  for (std::string line; std::getline(file, line);) {
    std::size_t value = line.find(": ");
    if (value != line.npos && (line.starts_with("model name") || line.starts_with("Hardware")))
      return line.substr(value + 2);
  }
  return "";
}

int MemorySize() {
  std::int64_t pages = sysconf(_SC_PHYS_PAGES), size = sysconf(_SC_PAGESIZE);
  return pages > 0 ? static_cast<int>(pages * size / Megabyte) : 0;
}

std::string DrawingUnit() { return drawingUnit; }
DrawingInterface GetDrawingInterface() { return drawingInterface; }

int DrawingMemorySize() {
  std::int64_t bytes = 0;
  std::ifstream("/sys/class/drm/card0/device/mem_info_vram_total") >> bytes;
  return static_cast<int>(bytes / Megabyte);
}

void SetDrawing(std::string unit, DrawingInterface kind) {
  drawingUnit = std::move(unit);
  drawingInterface = kind;
}

}  // namespace Machine
