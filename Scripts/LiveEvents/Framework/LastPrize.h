#pragma once

struct BaseEventConfig;

/// Logs an error that names an event whose last prize nobody can win, for it lies beyond the last
/// of its levels.
void CheckLastPrize(const BaseEventConfig& event, int levelOfPrize, int levels);
