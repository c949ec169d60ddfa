#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Text/DistanceField.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct _FcCharSet;
struct _FcConfig;

/// One font file, and what makes it look as large and as strong as the others.
struct Face {
  std::string name, file;
  int index = 0;        ///< within a collection
  float size = 1;       ///< of its letters, as a factor
  float thickness = 0;  ///< added on each side of a stroke, as a part of the text size
  std::vector<std::string> languages;

  std::string family;  ///< tells it from all others, whatever the files call themselves
  _FcCharSet* letters = nullptr;
  FT_FaceRec_* outlines = nullptr;

  bool Has(char32_t letter) const;
};

/// The faces that `fonts.json` lists, as in
///
///     {"faces": [{"name": "Jua", "file": "Jua.ttf", "languages": ["en", "ko"]},
///                {"name": "Quicksand", "file": "Quicksand-Bold.ttf", "thickness": 0.02},
///                {"name": "Chinese", "file": "Noto.ttc", "index": 2, "size": 0.95,
///                 "languages": ["zh"]}]}
///
/// A language that no face lists gets the first one without languages. What a face lacks comes from
/// the others, in their order.
class Fonts {
 public:
  explicit Fonts(const std::string& folder);
  ~Fonts();
  Fonts(const Fonts&) = delete;

  bool AreEmpty() const { return _faces.empty(); }
  const std::vector<std::unique_ptr<Face>>& Faces() const { return _faces; }
  /// By name, or for a language when that is empty or unknown.
  const Face& Find(std::string_view name, std::string_view language) const;
  const Face* FindFamily(std::string_view family) const;

  /// The lines around a glyph's ink, y upwards, for a text size of `size`.
  std::vector<Contour> Outline(const Face& face, std::uint32_t glyph, float size) const;

  _FcConfig* Catalogue() const { return _catalogue; }

 private:
  void Read(const std::string& folder);
  const Face* ForLanguage(std::string_view language) const;

  std::vector<std::unique_ptr<Face>> _faces;
  _FcConfig* _catalogue = nullptr;
  FT_LibraryRec_* _library = nullptr;
};
