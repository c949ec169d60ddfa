#pragma once

#include <memory>

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Drawing/DrawList.h"
#include "Engine/Drawing/UnheldPages.h"

/// Pixels in the drawing device's memory. Freed with their last holder, on the main thread.
class Texture {
 public:
  enum class Format { Color, DistanceField };  ///< four bytes a pixel, or one

  virtual ~Texture() = default;
  int Width() const { return _width; }
  int Height() const { return _height; }
  Format GetFormat() const { return _format; }
  /// Replaces a part of the texture. `pixels` has 4 bytes per pixel (straight alpha unless
  /// `premultiplied`) or 1, in rows from the top.
  virtual void Update(int x, int y, int width, int height, const std::uint8_t* pixels,
                      bool premultiplied = false) = 0;

 protected:
  Texture(int width, int height, Format format) : _width(width), _height(height), _format(format) {}

 private:
  int _width, _height;
  Format _format;
};

/// Where pictures go: a window, a picture off screen, or nowhere at all in tests. One exists at a
/// time.
class DrawDevice {
 public:
  DrawDevice() { _current = this; }
  virtual ~DrawDevice() {
    if (_current == this) _current = nullptr;
  }
  DrawDevice(const DrawDevice&) = delete;
  /// Null before there is one.
  static DrawDevice* Current() { return _current; }

  /// Without `pixels`, the texture is drawn once an update has filled its last row. So a large one
  /// can come in strips from the top, each a multiple of 16 rows high. A `smooth` texture is
  /// filtered. Pictures also get smaller copies, for when they are drawn shrunk; each update renews
  /// these.
  virtual std::shared_ptr<Texture> MakeTexture(int width, int height, Texture::Format format,
                                               const std::uint8_t* pixels, bool smooth = true) = 0;
  virtual Vector2 Size() const = 0;  ///< in pixels
  /// Draws a whole frame and shows it. `background` fills what nothing covers.
  virtual void Draw(const DrawList& list, const Color& background) = 0;
  /// The last drawn frame; empty for a device that draws nothing.
  virtual Bitmap Capture() = 0;
  /// Whether nothing is drawn, so that no pictures need to be read.
  virtual bool IsSilent() const { return false; }
  UnheldPages& Unheld() { return _unheld; }

 private:
  static inline DrawDevice* _current = nullptr;
  UnheldPages _unheld;
};

std::shared_ptr<Texture> MakeTexture(DrawDevice& device, const Bitmap& bitmap, bool smooth = true);
