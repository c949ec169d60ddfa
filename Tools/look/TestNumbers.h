#pragma once

/// Replaces the game's numbers by those of `Tests/Scripts/App/Numbers.json`. So the makers can
/// change theirs without changing a test.
void CountWithNumbersOfTests();
