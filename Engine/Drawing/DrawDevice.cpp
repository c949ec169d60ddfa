/*
 * Makes a colour texture of a bitmap's size and fills it at once.
 */
#include "Engine/Drawing/DrawDevice.h"

std::shared_ptr<Texture> MakeTexture(DrawDevice& device, const Bitmap& bitmap, bool smooth) {
  return device.MakeTexture(bitmap.width, bitmap.height, Texture::Format::Color,
                            bitmap.pixels.data(), smooth);
}
