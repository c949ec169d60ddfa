#pragma once

#include <string>

#include "Engine/Data/Enum.h"

/// Of what the machine is made on which the game runs. What it does not tell is empty or 0; sizes
/// are in megabytes.
namespace Machine {

ENUM(DrawingInterface, None, OpenGLES3)

std::string ProcessorType();
int MemorySize();
std::string DrawingUnit();
DrawingInterface GetDrawingInterface();
int DrawingMemorySize();  ///< of a unit that has memory of its own

/// For the device that draws.
void SetDrawing(std::string unit, DrawingInterface kind);

}  // namespace Machine
