#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "Engine/Text/Fonts.h"
#include "Engine/Text/ShapedText.h"

class GlyphAtlas;
struct _PangoAttrList;
struct _PangoContext;
struct _PangoFont;
struct _PangoFontDescription;
struct _PangoFontMap;
struct _PangoGlyphString;

/// Turns letters into glyphs, for any script, and finds where lines may end.
class Shaper {
 public:
  Shaper(const Fonts& fonts, GlyphAtlas& atlas);
  ~Shaper();
  Shaper(const Shaper&) = delete;

  void SetLanguage(std::string_view language);
  /// Whether the language itself is written from the right.
  bool IsLeftward() const { return _isLeftward; }
  ShapedText Shape(MarkedText source, std::string_view font);

 private:
  /// Other faces for those scripts of a text that `face` cannot write; null when it can write all.
  _PangoAttrList* OtherFaces(const std::string& text, const FontFace& face) const;
  const FontFace* WriterOf(const std::u32string& letters, const FontFace& face) const;
  bool RunsLeftward(const std::string& text) const;
  const FontFace& FaceOf(_PangoFont* font);

  const Fonts& _fonts;
  GlyphAtlas& _atlas;
  std::string _language;
  bool _isLeftward = false;
  _PangoFontMap* _map;
  _PangoContext* _context;
  _PangoGlyphString* _glyphs;
  std::unordered_map<const FontFace*, _PangoFontDescription*> _descriptions;
  std::unordered_map<_PangoFont*, const FontFace*> _usedFonts;
};
