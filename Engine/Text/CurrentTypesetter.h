#pragma once

/// Uses the real fonts even if the drawing device is silent, for tools that measure texts. Call it
/// before the first text. It holds until the engine ends.
void UseRealTypesetter();
