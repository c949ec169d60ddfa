#pragma once

/// Lays the numbers of `Tests/Scripts/App/Numbers.json` over those that the game comes with, so
/// that its makers may change them without changing a test.
void CountWithNumbersOfTests();
