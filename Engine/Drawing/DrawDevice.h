#pragma once

#include <memory>

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Drawing/DrawList.h"
#include "Engine/Drawing/UnheldPages.h"

/// Pixels where the drawing device can reach them. Freed with its last holder, on the main thread.
class Texture {
 public:
  enum class Format { Color, DistanceField };  ///< four bytes a pixel, or one

  virtual ~Texture() = default;
  int Width() const { return _width; }
  int Height() const { return _height; }
  Format GetFormat() const { return _format; }
  /// Replaces a part; `pixels` has 4 (straight alpha, unless it is premultiplied) or 1 byte a
  /// pixel, rows from the top.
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

  /// Without `pixels` it is drawn once an update has filled its last row, so a large one can come
  /// in strips from the top, of a multiple of 16 rows. A smooth one is filtered, and pictures also
  /// get smaller copies for being shrunk, made anew at each update.
  virtual std::shared_ptr<Texture> MakeTexture(int width, int height, Texture::Format format,
                                               const std::uint8_t* pixels, bool smooth = true) = 0;
  virtual Vector2 Size() const = 0;  ///< in pixels
  /// Draws a whole frame and shows it. `background` fills what nothing covers.
  virtual void Draw(const DrawList& list, const Color& background) = 0;
  /// The last drawn frame; empty for a device that draws nothing.
  virtual Bitmap Capture() = 0;
  /// Draws nothing, so nobody needs to read pictures for it.
  virtual bool IsSilent() const { return false; }
  UnheldPages& Unheld() { return _unheld; }

 private:
  static inline DrawDevice* _current = nullptr;
  UnheldPages _unheld;
};

std::shared_ptr<Texture> MakeTexture(DrawDevice& device, const Bitmap& bitmap, bool smooth = true);
