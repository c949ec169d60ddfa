#pragma once

class SoundDevice;

/// Whether nothing that it plays is heard: it needs no samples.
bool IsSilent(const SoundDevice& device);
