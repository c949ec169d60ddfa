#pragma once

class DrawList;

// Pictures are read in the background. What is not there yet is not drawn.

/// Hands those to the drawing that the list shows and that are ready.
void FinishPictures(const DrawList& list);
/// Whether all that the list shows are there, so that it can be drawn as it is meant.
bool ArePicturesThere(const DrawList& list);
