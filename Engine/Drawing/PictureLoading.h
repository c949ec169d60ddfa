#pragma once

#include <memory>

#include "Engine/Content/ContentFiles.h"

class DrawList;
class Texture;

// Pictures are read and decoded in the background, and handed to the drawing device in strips, so
// that no frame waits for them. A picture is not drawn before all of it is there.

/// A texture that fills itself with a picture, which must have exactly this size. Null without a
/// drawing device.
std::shared_ptr<Texture> LoadTexture(int width, int height, ContentReader picture);
bool IsThere(const std::shared_ptr<const Texture>& picture);
/// Continues with decoded pictures that the list shows. Others come in their turn.
void FinishPictures(const DrawList& list);
bool ArePicturesThere(const DrawList& list);
