#pragma once

namespace Files {

/// From now on nothing is written. For a copy of the program, as `fork` makes it, that only tries
/// something: the files belong to the first one, and so does the thread that writes them.
void Freeze();

}  // namespace Files
