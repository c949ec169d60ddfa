#pragma once

#include <string>

#include "Engine/Data/Enum.h"

/// The parts of the machine on which the game runs. Unknown facts are empty or 0; sizes are in
/// megabytes.
namespace Machine {

ENUM(DrawingInterface, None, OpenGLES3)

std::string ProcessorType();
int MemorySize();
std::string DrawingUnit();
DrawingInterface GetDrawingInterface();
int DrawingMemorySize();  ///< of a unit with memory of its own

/// Called by the drawing device.
void SetDrawing(std::string unit, DrawingInterface kind);

}  // namespace Machine
