#pragma once

#include <memory>

#include "Engine/Content/ContentFiles.h"

class DrawList;
class Texture;

// Pictures are read and decoded beside the frame, and handed to the drawing in strips, so that no
// frame waits for them. What is not there yet is not drawn.

/// A texture that fills itself with a picture of just this size. None without a drawing device.
std::shared_ptr<Texture> LoadTexture(int width, int height, ContentReader picture);
bool IsThere(const std::shared_ptr<const Texture>& picture);
/// Goes on with those that the list shows and that have been decoded; others come in their turn.
void FinishPictures(const DrawList& list);
/// Whether all that the list shows are there, so that it can be drawn as it is meant.
bool ArePicturesThere(const DrawList& list);
