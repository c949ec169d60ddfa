#pragma once

/// Sets texts in the real fonts although the drawing device is silent: for tools that measure them.
/// Before the first text, and for as long as the engine runs.
void UseRealTypesetter();
