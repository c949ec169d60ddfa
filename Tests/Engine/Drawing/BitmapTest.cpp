#include "Engine/Drawing/Bitmap.h"

#include <gtest/gtest.h>
#include <turbojpeg.h>
#include <webp/encode.h>

namespace {

constexpr std::size_t EndMark = 12;  ///< bytes that a PNG may lack, because they only mark its end

/// Red at the top, half-clear blue below.
Bitmap Flag() {
  Bitmap flag(16, 16);
  for (int y = 0; y < 16; ++y) {
    for (int x = 0; x < 16; ++x) {
      std::uint8_t top[] = {255, 0, 0, 255}, low[] = {0, 0, 255, 128};
      std::copy_n(y < 8 ? top : low, 4, flag.At(x, y));
    }
  }
  return flag;
}

std::string Jpeg(Bitmap bitmap) {
  std::string bytes(TJBUFSIZE(bitmap.width, bitmap.height), 0);
  auto data = reinterpret_cast<unsigned char*>(bytes.data());
  unsigned long size = bytes.size();
  tjhandle writer = tjInitCompress();
  tjCompress2(writer, bitmap.pixels.data(), bitmap.width, 0, bitmap.height, TJPF_RGBA, &data, &size,
              TJSAMP_444, 95, TJFLAG_NOREALLOC);
  tjDestroy(writer);
  bytes.resize(size);
  return bytes;
}

std::string WebP(const Bitmap& bitmap) {
  std::uint8_t* data = nullptr;
  std::size_t size = WebPEncodeLosslessRGBA(bitmap.pixels.data(), bitmap.width, bitmap.height,
                                            4 * bitmap.width, &data);
  std::string bytes(reinterpret_cast<const char*>(data), size);
  WebPFree(data);
  return bytes;
}

TEST(BitmapTest, ReadsPngWebPAndJpeg) {
  for (const std::string& exact : {EncodePng(Flag()), WebP(Flag())}) {
    std::optional<Bitmap> read = DecodePicture(exact);
    ASSERT_TRUE(read);
    EXPECT_EQ(read->width, 16);
    EXPECT_EQ(read->pixels, Flag().pixels);
  }

  std::optional<Bitmap> jpeg = DecodePicture(Jpeg(Flag()));
  ASSERT_TRUE(jpeg);
  const std::uint8_t *top = jpeg->At(3, 2), *low = jpeg->At(3, 13);
  EXPECT_TRUE(top[0] > 245 && top[2] < 10 && top[3] == 255);
  EXPECT_TRUE(low[0] < 10 && low[2] > 245 && low[3] == 255);
}

TEST(BitmapTest, AnswersNoneForHostileBytes) {
  for (const std::string& whole : {EncodePng(Flag()), Jpeg(Flag()), WebP(Flag())}) {
    for (std::size_t length = 0; length < whole.size() - EndMark; ++length) {
      EXPECT_FALSE(DecodePicture(whole.substr(0, length))) << length;
    }
    for (std::size_t place = 0; place < whole.size(); ++place) {
      std::string bent = whole;
      bent[place] = static_cast<char>(~bent[place]);
      DecodePicture(bent);  // may still be a picture, but must not crash
    }
  }
  Bitmap tape(9000, 1);
  EXPECT_FALSE(DecodePicture(EncodePng(tape)));
  EXPECT_FALSE(DecodePicture(Jpeg(tape)));
  EXPECT_FALSE(DecodePicture(WebP(tape)));
}

}  // namespace
