#pragma once

/// Whether large files may be fetched ahead: the player is in the game and online, and no land is
/// being loaded.
bool IsLineFree();
