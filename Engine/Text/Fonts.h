#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "Engine/Text/DistanceField.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct _FcCharSet;
struct _FcConfig;
class Typesetter;
class Value;

/// One font file, and what makes it look as large and as strong as the others.
struct FontFace {
  std::string name, file;
  int index = 0;            ///< within a collection
  float size = 1;           ///< of its letters, as a factor
  float thickness = 0;      ///< added to its strokes, relative to the text size
  bool writesWords = true;  ///< otherwise, it only supplies single signs
  /// How much width is taken from glyphs that have too much room in the file, for a text size of 1.
  std::unordered_map<std::uint32_t, float> spareAir;

  std::string family;  ///< unique, because the names in the files may not be
  _FcCharSet* letters = nullptr;
  FT_FaceRec_* outlines = nullptr;

  bool Has(char32_t letter) const;
  float SpareAirOf(std::uint32_t glyph) const;
};

/// The faces that a folder's `fonts.json` names, and the languages that use them.
class Fonts {
 public:
  explicit Fonts(const std::string& folder);
  ~Fonts();
  Fonts(const Fonts&) = delete;

  bool AreEmpty() const { return _faces.empty(); }
  const std::vector<std::unique_ptr<FontFace>>& Faces() const { return _faces; }
  /// The faces that supply letters which other faces lack, the best first.
  const std::vector<const FontFace*>& Fallback() const { return _fallback; }
  /// The face of this name, or the language's face if the name is empty or unknown.
  const FontFace& Find(std::string_view name, const std::string& language) const;
  const FontFace* FindFamily(std::string_view family) const;

  /// Adds a face to the fallback ones, before those that have Chinese letters. False if its file is
  /// not a font.
  bool AddFallback(const std::string& folder, const std::string& name, const Value& entry);

  /// The lines around a glyph's ink, y upwards, for a text size of `size`.
  std::vector<Contour> Outline(const FontFace& face, std::uint32_t glyph, float size) const;

  _FcConfig* Catalogue() const { return _catalogue; }

 private:
  void Read(const std::string& folder);
  void ReadFace(const std::string& folder, const std::string& name, const Value& entry);
  const FontFace* Named(std::string_view name) const;

  std::vector<std::unique_ptr<FontFace>> _faces;
  std::unordered_map<std::string, const FontFace*> _languages;
  const FontFace* _others = nullptr;  ///< for all other languages
  std::vector<const FontFace*> _fallback;
  _FcConfig* _catalogue = nullptr;
  FT_LibraryRec_* _library = nullptr;
};

/// Adds a fallback face to a typesetter's fonts. A silent one needs no fonts and returns true.
bool AddFallbackFace(Typesetter& typesetter, const std::string& folder, const std::string& name,
                     const Value& entry);
