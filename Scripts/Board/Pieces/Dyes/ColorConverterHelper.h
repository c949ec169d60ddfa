#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Tasks/Task.h"

class BoardManager;

/// Fires the colour converters that a turn has armed, once the board has come to rest.
namespace ColorConverterHelper {

bool ConvertersCanConvert(const BoardManager& manager);
/// Fires all at once. Ends when the last piece has its new colour.
Task<> ActivateConverters(Ref<BoardManager> manager);

}  // namespace ColorConverterHelper
