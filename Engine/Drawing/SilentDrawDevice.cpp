#include "Engine/Drawing/SilentDrawDevice.h"

namespace {

class SilentTexture : public Texture {
 public:
  SilentTexture(int width, int height, Format format) : Texture(width, height, format) {}
  void Update(int x, int y, int width, int height, const std::uint8_t* pixels,
              bool premultiplied) override {}
};

}  // namespace

std::shared_ptr<Texture> SilentDrawDevice::MakeTexture(int width, int height,
                                                       Texture::Format format,
                                                       const std::uint8_t* pixels, bool smooth) {
  return std::make_shared<SilentTexture>(width, height, format);
}
