/*
 * Captures the current scene as a bitmap and writes pictures as PNG files into the album's folder,
 * printing each path.
 */
#include "Tools/look/Album.h"

#include <cstdio>
#include <stdexcept>

#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Storage/Files.h"

Bitmap Album::Picture() {
  DrawDevice& device = *DrawDevice::Current();
  SceneDrawing::DrawFrame(device);  // also blind: missing pictures are reported only when drawn
  return device.Capture();
}

void Album::Add(const std::string& name, const Bitmap& picture) {
  // Set before the early return, so the album counts as used even if the picture is empty.
  _isEmpty = false;
  if (picture.IsEmpty()) return;
  std::string path = _folder + "/" + name + ".png", problem;
  if (!Files::Write(path, EncodePng(picture), &problem))
    throw std::runtime_error("Can't write " + path + ": " + problem);
  std::puts(path.c_str());
}
