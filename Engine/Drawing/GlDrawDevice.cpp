/*
 * Draws a list of triangle batches with OpenGL ES and makes the textures they use. A frame uploads
 * its corners and indices at once, then walks the batches, setting clip, shader program and
 * texture before each draw call. Two programs share one vertex shader: one for plain pictures, one
 * for the effects. Colours are premultiplied from the upload to the blending. The device keeps the
 * last list so that Capture can draw it again, and textures watch a token of the device, so those
 * that outlive it make no more OpenGL calls.
 */
#include "Engine/Drawing/GlDrawDevice.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstddef>
#include <cstring>
#include <stdexcept>
#include <string>
#include <utility>

#include <GLES3/gl3.h>

#include "Engine/App/Machine.h"

namespace {

// `scale` is 2 / size, so pixels 0 to 1920 become -1 to 1. The cut becomes slope and offset: edge
// 0x8000 and slope 256 give 1 and 0, which leaves the texel as it is.
constexpr char VertexCode[] = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 cut;
uniform vec2 scale;
out vec2 texel;
out vec4 light;
out vec2 line;  // slope and offset
void main() {
  gl_Position = vec4(place * scale - 1.0, 0.0, 1.0);
  texel = uv;
  light = color;
  float slope = cut.y / 256.0;
  line = vec2(slope, 0.5 - cut.x / 65536.0 * slope);
}
)";

// Serves distance fields too: their one channel is read as all four, so the cut texel scales
// colour and alpha alike.
constexpr char PlainCode[] = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
in vec2 texel;
in vec4 light;
in vec2 line;
out vec4 result;
void main() { result = clamp(texture(picture, texel) * line.x + line.y, 0.0, 1.0) * light; }
)";

// The grey leans towards blue and is capped at alpha, so that opaque white gives 1 in blue, not
// 1.2. The sheen's band runs along the diagonal, its middle going from -0.15 to 1.15, so at both
// ends it lies just outside the area.
constexpr char EffectCode[] = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
uniform vec4 tint;
uniform vec4 area;  // lower left, 1 / size
uniform vec4 amounts;  // grey, flash, sheen, the sheen's place
in vec2 texel;
in vec4 light;
in vec2 line;
out vec4 result;
const float HalfBand = 0.15;
void main() {
  vec4 color = clamp(texture(picture, texel) * line.x + line.y, 0.0, 1.0) * light;
  vec3 slate = min(dot(color.rgb, vec3(0.299, 0.587, 0.114)) * vec3(0.88, 0.97, 1.2), color.a);
  color.rgb = mix(color.rgb, slate, amounts.x);
  color.rgb = mix(color.rgb, tint.rgb * color.a, amounts.y);
  vec2 part = (gl_FragCoord.xy - area.xy) * area.zw;
  float middle = mix(-HalfBand, 1.0 + HalfBand, amounts.w);
  float band = max(0.0, 1.0 - abs((part.x + part.y) * 0.5 - middle) / HalfBand);
  color.rgb += tint.rgb * (tint.a * color.a * band * amounts.z);
  result = color;
}
)";

// Doesn't check for errors: a shader that failed to compile makes linking fail, and Program throws
// there.
GLuint Compile(GLenum kind, const char* code) {
  GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &code, nullptr);
  glCompileShader(shader);
  return shader;
}

/// A linked pair of shaders and where its settings go.
struct Program {
  GLuint id;
  GLint scale, tint, area, amounts;

  explicit Program(const char* fragmentCode) : id(glCreateProgram()) {
    for (GLuint shader :
         {Compile(GL_VERTEX_SHADER, VertexCode), Compile(GL_FRAGMENT_SHADER, fragmentCode)}) {
      glAttachShader(id, shader);
      // Just marks it: a shader lives on while it is attached to a program.
      glDeleteShader(shader);
    }
    glLinkProgram(id);
    GLint linked = 0;
    glGetProgramiv(id, GL_LINK_STATUS, &linked);
    if (!linked) {
      char reason[1000] = "";
      glGetProgramInfoLog(id, sizeof reason, nullptr, reason);
      throw std::runtime_error(std::string("The graphics driver refuses a shader: ") + reason);
    }
    scale = glGetUniformLocation(id, "scale");
    tint = glGetUniformLocation(id, "tint");
    area = glGetUniformLocation(id, "area");
    amounts = glGetUniformLocation(id, "amounts");
  }
};

/// Writes a picture of half the size, in which each pixel is the mean of four. `half` may be the
/// same memory as `pixels`. The driver would have to build code for this, and wait for what it
/// draws.
void Halve(const std::uint8_t* pixels, int width, int height, std::uint8_t* half) {
  // Works on two channels at once, each in 16 bits: four bytes and the rounding make at most 1022,
  // so none spills into its neighbour. Bytes 10, 11, 12 and 13 sum to 46, with 2 to 48, and a
  // quarter is 12.
  constexpr std::uint32_t EverySecondByte = 0x00ff00ff, Rounding = 0x00020002;
  for (int y = 0; y < height / 2; ++y) {
    const std::uint8_t* upper = pixels + static_cast<std::size_t>(y) * 2 * width * 4;
    const std::uint8_t* lower = upper + static_cast<std::size_t>(width) * 4;
    // Each step reads its four pixels before writing one, and the writing place doesn't pass the
    // reading place, so halving in place works. An odd last column or row is left out.
    for (int x = 0; x < width / 2; ++x, upper += 8, lower += 8, half += 4) {
      std::uint32_t four[4], even = Rounding, odd = Rounding;
      std::memcpy(four, upper, 8), std::memcpy(four + 2, lower, 8);
      for (std::uint32_t pixel : four)
        even += pixel & EverySecondByte, odd += pixel >> 8 & EverySecondByte;
      even = even >> 2 & EverySecondByte, odd = odd >> 2 & EverySecondByte;
      std::uint32_t mean = even | odd << 8;
      std::memcpy(half, &mean, 4);
    }
  }
}

// At first a texture name with settings; memory comes with the first update. Drawing skips it
// until an update has reached its last row.
class GlTexture : public Texture {
 public:
  GlTexture(int width, int height, Format format, const std::uint8_t* pixels, bool smooth,
            std::weak_ptr<void> device)
      : Texture(width, height, format),
        _lastLevel(smooth && format == Format::Color ? LastLevel(width, height) : 0),
        _device(std::move(device)) {
    glGenTextures(1, &_id);
    glBindTexture(GL_TEXTURE_2D, _id);
    GLint filter = smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    _lastLevel > 0 ? GL_LINEAR_MIPMAP_NEAREST : filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, _lastLevel);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (format == Format::DistanceField) {
      for (GLenum part : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A}) {
        glTexParameteri(GL_TEXTURE_2D, part, GL_RED);
      }
    }
    if (pixels) Update(0, 0, width, height, pixels, false);
  }

  ~GlTexture() override {
    if (!_device.expired()) glDeleteTextures(1, &_id);
  }

  void Update(int x, int y, int width, int height, const std::uint8_t* pixels,
              bool premultiplied) override {
    if (_device.expired()) return;
    glBindTexture(GL_TEXTURE_2D, _id);
    if (!std::exchange(_isReserved, true)) Reserve();
    // Relies on strips coming from the top: the one that ends at the bottom row completes the
    // texture.
    _isFilled = _isFilled || y + height == Height();
    if (GetFormat() == Format::DistanceField) {
      glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RED, GL_UNSIGNED_BYTE, pixels);
      return;
    }
    std::vector<std::uint8_t> copy;
    if (!premultiplied) {  // as blending, filtering and mip-maps need it
      copy.assign(pixels, pixels + static_cast<std::size_t>(width) * height * 4);
      Premultiply(copy);
      pixels = copy.data();
    }
    static std::vector<std::uint8_t> smaller;  // kept, because clearing it each time is slow
    // Renews each smaller copy from the one before. With four smaller copies, a 64 by 16 strip
    // goes up as 64x16, 32x8, 16x4, 8x2 and 4x1, at half the offset each time; fewer rows would
    // end the chain before the smallest.
    for (int level = 0;; x /= 2, y /= 2) {
      glTexSubImage2D(GL_TEXTURE_2D, level, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
      if (++level > _lastLevel || std::min(width, height) < 2) break;
      smaller.resize(std::max(smaller.size(), static_cast<std::size_t>(width) * height));
      Halve(pixels, width, height, smaller.data());
      pixels = smaller.data(), width /= 2, height /= 2;
    }
  }

  GLuint Id() const { return _id; }
  bool IsFilled() const { return _isFilled; }

 private:
  /// How often the texture can be halved. 4 times are enough: what is smaller is not looked at.
  static int LastLevel(int width, int height) {
    // The shorter side decides: 16 gives 4, 10 gives 3, 1 gives 0.
    return std::min(
        4, static_cast<int>(std::bit_width(static_cast<unsigned>(std::min(width, height)))) - 1);
  }

  /// Called by the first update. Before it, the texture takes no memory.
  void Reserve() {
    bool isField = GetFormat() == Format::DistanceField;
    glTexStorage2D(GL_TEXTURE_2D, _lastLevel + 1, isField ? GL_R8 : GL_RGBA8, Width(), Height());
  }

  GLuint _id = 0;
  bool _isReserved = false, _isFilled = false;
  int _lastLevel;               ///< of its smaller copies
  std::weak_ptr<void> _device;  ///< once it is gone, so are all textures
};

// Owns the programs, the two buffers and the white texture. The buffers stay bound from the
// constructor on, so Render uploads into them without binding them again.
class GlDrawDevice : public DrawDevice {
 public:
  GlDrawDevice(std::function<Vector2()> size, std::function<void()> show)
      : _size(std::move(size)), _show(std::move(show)) {
    // Rows of one-byte textures have no padding; by default, OpenGL expects each row to start at a
    // multiple of 4.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glEnable(GL_BLEND);
    // The source is already multiplied by its alpha. With alpha 0 the target stays whole and the
    // colour is added.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glGenBuffers(2, _buffers);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
    SetAttribute(0, 2, GL_FLOAT, false, offsetof(Vertex, x));
    SetAttribute(1, 2, GL_UNSIGNED_SHORT, true, offsetof(Vertex, u));
    SetAttribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    SetAttribute(3, 2, GL_UNSIGNED_SHORT, false, offsetof(Vertex, edge));
    constexpr std::uint8_t white[] = {255, 255, 255, 255};
    _white = MakeTexture(1, 1, Texture::Format::Color, white, false);
    WarmUp();
  }

  std::shared_ptr<Texture> MakeTexture(int width, int height, Texture::Format format,
                                       const std::uint8_t* pixels, bool smooth) override {
    return std::make_shared<GlTexture>(width, height, format, pixels, smooth, _life);
  }

  Vector2 Size() const override { return _size(); }

  void Draw(const DrawList& list, const Color& background) override {
    Render(list, background);
    _show();
    // The copy also holds the frame's textures until the next one is drawn.
    _last = list;
    _lastBackground = background;
  }

  /// Draws the frame again, because the pixels of a shown frame belong to the system.
  Bitmap Capture() override {
    Render(_last, _lastBackground);
    Vector2 size = Size();
    Bitmap upturned(static_cast<int>(size.x), static_cast<int>(size.y));
    glReadPixels(0, 0, upturned.width, upturned.height, GL_RGBA, GL_UNSIGNED_BYTE,
                 upturned.pixels.data());
    Bitmap result(upturned.width, upturned.height);
    std::size_t row = static_cast<std::size_t>(result.width) * 4;
    for (int y = 0; y < result.height; ++y) {
      // OpenGL returns rows from the bottom, while the bitmap has them from the top: with 4 rows,
      // row 0 comes from row 3.
      std::copy_n(upturned.At(0, result.height - 1 - y), row, result.At(0, y));
    }
    return result;
  }

 private:
  static void SetAttribute(GLuint number, GLint parts, GLenum type, bool asPart,
                           std::size_t offset) {
    glEnableVertexAttribArray(number);
    glVertexAttribPointer(number, parts, type, asPart, sizeof(Vertex),
                          reinterpret_cast<const void*>(offset));
  }

  /// Draws one of each kind ahead: the driver then builds its code, which takes up to 0.1 s.
  void WarmUp() {
    constexpr int side = 16;
    constexpr std::uint8_t clear[side * side * 4] = {};
    std::shared_ptr<Texture> textures[] = {
        _white, MakeTexture(side, side, Texture::Format::Color, clear, true),
        MakeTexture(side, side, Texture::Format::DistanceField, clear, true)};
    DrawList list;
    for (auto& texture : textures) {
      // Grey stands for the other effects, since Sheen and Flash use the same program.
      for (auto effect : {DrawEffect::Plain, DrawEffect::Grey}) {
        Vertex* corner = list.AddQuads({.texture = texture, .effect = effect}, 1);
        for (Vector2 place : {Vector2{0, 0}, {8, 0}, {8, 8}, {0, 8}})
          *corner++ = {place.x, place.y};
      }
    }
    Render(list, {0, 0, 0});
  }

  void Render(const DrawList& list, const Color& background) {
    Vector2 size = Size();
    glViewport(0, 0, static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
    // The last frame may have left the test on, and clearing obeys it too.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    auto vertices = list.Vertices();
    auto indices = list.Indices();
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size_bytes(), indices.data(), GL_STREAM_DRAW);
    for (const Program* program : {&_effects, &_plain}) {
      glUseProgram(program->id);
      // Settings belong to a program, so both need the scale, renewed in case the size has
      // changed.
      glUniform2f(program->scale, 2 / size.x, 2 / size.y);
    }
    // Matches the scissor test switched off above, so batches without a clip need no call.
    Rect clip = NoClip;
    for (const DrawList::Batch& batch : list.Batches()) {
      const DrawState& state = batch.state;
      auto texture = static_cast<const GlTexture*>((state.texture ? state.texture : _white).get());
      if (!texture->IsFilled()) continue;  // it is still being loaded
      if (state.clip != clip) Clip(clip = state.clip, size);
      UseEffect(state);
      glBindTexture(GL_TEXTURE_2D, texture->Id());
      // The offset is in bytes: first index 6 lies at byte 24.
      glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.count), GL_UNSIGNED_INT,
                     reinterpret_cast<const void*>(batch.first * sizeof(std::uint32_t)));
    }
  }

  static void Clip(const Rect& clip, Vector2 size) {
    Rect whole{0, 0, size.x, size.y};
    Rect seen = whole.Common(clip);
    if (seen == whole) {
      glDisable(GL_SCISSOR_TEST);
      return;
    }
    glEnable(GL_SCISSOR_TEST);
    // Rounds edges, not the width, so that neighbouring clips meet without a gap: 10.4 to 20.6
    // becomes 10 to 21, 11 pixels wide.
    auto left = std::lround(seen.x), bottom = std::lround(seen.y);
    glScissor(left, bottom, std::lround(seen.Right()) - left, std::lround(seen.Top()) - bottom);
  }

  void UseEffect(const DrawState& state) {
    if (state.effect == DrawEffect::Plain) {
      glUseProgram(_plain.id);
      return;
    }
    auto amount = [&](DrawEffect effect) { return state.effect == effect ? state.amount : 0; };
    glUseProgram(_effects.id);
    glUniform4f(_effects.tint, state.tint.r, state.tint.g, state.tint.b, state.tint.a);
    // Kept at 1 or more so that an empty area doesn't divide by 0.
    glUniform4f(_effects.area, state.area.x, state.area.y, 1 / std::max(state.area.width, 1.f),
                1 / std::max(state.area.height, 1.f));
    // For a sheen the third value is 1 and the fourth its place; for other effects the 0 there
    // hides the band.
    glUniform4f(_effects.amounts, amount(DrawEffect::Grey), amount(DrawEffect::Flash),
                state.effect == DrawEffect::Sheen, state.amount);
  }

  std::function<Vector2()> _size;
  std::function<void()> _show;
  Program _plain{PlainCode}, _effects{EffectCode};
  GLuint _buffers[2] = {};
  std::shared_ptr<Texture> _white;
  DrawList _last;
  Color _lastBackground;
  // As the last member it goes first, so textures still held by `_last` and `_white` find the
  // device gone.
  std::shared_ptr<void> _life = std::make_shared<int>();
};

}  // namespace

std::unique_ptr<DrawDevice> MakeGlDrawDevice(std::function<Vector2()> size,
                                             std::function<void()> show) {
  const GLubyte* unit = glGetString(GL_RENDERER);
  Machine::SetDrawing(unit ? reinterpret_cast<const char*>(unit) : "",
                      Machine::DrawingInterface::OpenGLES3);
  return std::make_unique<GlDrawDevice>(std::move(size), std::move(show));
}
