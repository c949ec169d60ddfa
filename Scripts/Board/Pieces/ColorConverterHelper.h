#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Tasks/Task.h"

class BoardManager;

/// Lets the colour converters act that have come to rest. No board has any yet.
namespace ColorConverterHelper {

inline bool ConvertersCanConvert(const BoardManager& manager) { return false; }
inline Task<> ActivateConverters(Ref<BoardManager> manager) { return DoneTask(); }

}  // namespace ColorConverterHelper
