#pragma once

#include "Engine/Drawing/DrawDevice.h"

class SilentDrawDevice : public DrawDevice {
 public:
  explicit SilentDrawDevice(Vector2 size) : _size(size) {}

  std::shared_ptr<Texture> MakeTexture(int width, int height, Texture::Format format,
                                       const std::uint8_t* pixels, bool smooth) override;
  Vector2 Size() const override { return _size; }
  void Resize(Vector2 size) { _size = size; }
  void Draw(const DrawList& list, const Color& background) override {}
  Bitmap Capture() override { return {}; }
  bool IsSilent() const override { return true; }

 private:
  Vector2 _size;
};
