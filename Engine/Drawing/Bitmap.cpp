#include "Engine/Drawing/Bitmap.h"

#include <memory>

#include <png.h>
#include <turbojpeg.h>
#include <webp/decode.h>

namespace {

/// Larger pictures are refused: a few hostile bytes could otherwise ask for gigabytes.
constexpr unsigned LargestSide = 8192;

bool HasFairSize(unsigned width, unsigned height) {
  return width > 0 && height > 0 && width <= LargestSide && height <= LargestSide;
}

struct PngImage : png_image {
  PngImage() : png_image{} { version = PNG_IMAGE_VERSION; }
  ~PngImage() { png_image_free(this); }
};

std::optional<Bitmap> DecodePng(std::string_view bytes) {
  PngImage image;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()) ||
      !HasFairSize(image.width, image.height)) {
    return {};
  }
  image.format = PNG_FORMAT_RGBA;
  Bitmap bitmap(static_cast<int>(image.width), static_cast<int>(image.height));
  if (!png_image_finish_read(&image, nullptr, bitmap.pixels.data(), 0, nullptr)) return {};
  return bitmap;
}

std::optional<Bitmap> DecodeJpeg(std::string_view bytes) {
  std::unique_ptr<void, decltype(&tjDestroy)> reader(tjInitDecompress(), tjDestroy);
  auto data = reinterpret_cast<const unsigned char*>(bytes.data());
  int width = 0, height = 0, sampling = 0, space = 0;
  if (!reader ||
      tjDecompressHeader3(reader.get(), data, bytes.size(), &width, &height, &sampling, &space) !=
          0 ||
      !HasFairSize(width, height)) {
    return {};
  }
  Bitmap bitmap(width, height);
  if (tjDecompress2(reader.get(), data, bytes.size(), bitmap.pixels.data(), width, 0, height,
                    TJPF_RGBA, TJFLAG_LIMITSCANS) != 0) {
    return {};
  }
  return bitmap;
}

std::optional<Bitmap> DecodeWebP(std::string_view bytes) {
  auto data = reinterpret_cast<const std::uint8_t*>(bytes.data());
  int width = 0, height = 0;
  if (!WebPGetInfo(data, bytes.size(), &width, &height) || !HasFairSize(width, height)) return {};
  Bitmap bitmap(width, height);
  if (!WebPDecodeRGBAInto(data, bytes.size(), bitmap.pixels.data(), bitmap.pixels.size(),
                          4 * width)) {
    return {};
  }
  return bitmap;
}

}  // namespace

std::optional<Bitmap> DecodePicture(std::string_view bytes) {
  if (bytes.starts_with("\x89PNG")) return DecodePng(bytes);
  if (bytes.starts_with("\xff\xd8")) return DecodeJpeg(bytes);
  if (bytes.starts_with("RIFF")) return DecodeWebP(bytes);
  return {};
}

void Premultiply(std::span<std::uint8_t> pixels) {
  for (std::size_t i = 0; i + 3 < pixels.size(); i += 4) {
    unsigned alpha = pixels[i + 3];
    for (std::size_t part = i; part < i + 3; ++part)
      pixels[part] = static_cast<std::uint8_t>((pixels[part] * alpha + 127) / 255);
  }
}

std::string EncodePng(const Bitmap& bitmap) {
  PngImage image;
  image.width = bitmap.width;
  image.height = bitmap.height;
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string bytes(size, 0);
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, bitmap.pixels.data(), 0,
                                 nullptr)) {
    return {};
  }
  bytes.resize(size);
  return bytes;
}
