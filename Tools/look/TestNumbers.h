#pragma once

/// Replaces the game's numbers by those of `Tests/Scripts/App/Numbers.json`, so that the makers can
/// change theirs without changing a test.
void CountWithNumbersOfTests();
