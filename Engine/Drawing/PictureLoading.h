#pragma once

class DrawList;

/// Whether all pictures that the list shows have been loaded, so that it can be drawn as it is
/// meant.
bool ArePicturesThere(const DrawList& list);
