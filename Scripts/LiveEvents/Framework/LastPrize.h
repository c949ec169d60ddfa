#pragma once

struct BaseEventConfig;

/// Logs an error if the event has too few levels for its last prize, which nobody could win.
void CheckLastPrize(const BaseEventConfig& event, int levelOfPrize, int levels);
