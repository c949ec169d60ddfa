#include "Engine/Text/Fonts.h"

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <iterator>

#include <fontconfig/fontconfig.h>
#include <freetype/freetype.h>
#include <freetype/ftoutln.h>
#include <freetype/tttables.h>
#include <freetype/tttags.h>
#include <glib.h>

#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"

namespace {

const FcChar8* Bytes(const std::string& text) {
  return reinterpret_cast<const FcChar8*>(text.c_str());
}

/// Turns curves into lines short enough that nobody sees their corners.
struct Flattener {
  std::vector<Contour> contours;
  float scale = 1;

  Vector2 At(const FT_Vector* p) const {
    return Vector2{static_cast<float>(p->x), static_cast<float>(p->y)} * scale;
  }
  template <class Point>
  void Curve(float bend, Point point) {
    int pieces = std::clamp(static_cast<int>(std::sqrt(bend * 2)) + 1, 2, 16);
    for (int i = 1; i <= pieces; ++i) {
      contours.back().push_back(point(static_cast<float>(i) / static_cast<float>(pieces)));
    }
  }

  static Flattener& Of(void* user) { return *static_cast<Flattener*>(user); }
  static int Move(const FT_Vector* to, void* user) {
    Of(user).contours.push_back({Of(user).At(to)});
    return 0;
  }
  static int Line(const FT_Vector* to, void* user) {
    Of(user).contours.back().push_back(Of(user).At(to));
    return 0;
  }
  static int Quadratic(const FT_Vector* control, const FT_Vector* to, void* user) {
    Flattener& self = Of(user);
    Vector2 a = self.contours.back().back(), b = self.At(control), c = self.At(to);
    self.Curve((a - b * 2 + c).Length(),
               [=](float t) { return Lerp(Lerp(a, b, t), Lerp(b, c, t), t); });
    return 0;
  }
  static int Cubic(const FT_Vector* first, const FT_Vector* second, const FT_Vector* to,
                   void* user) {
    Flattener& self = Of(user);
    Vector2 a = self.contours.back().back(), b = self.At(first), c = self.At(second);
    Vector2 d = self.At(to);
    self.Curve(3 * std::max((a - b * 2 + c).Length(), (b - c * 2 + d).Length()), [=](float t) {
      Vector2 middle = Lerp(b, c, t);
      return Lerp(Lerp(Lerp(a, b, t), middle, t), Lerp(middle, Lerp(c, d, t), t), t);
    });
    return 0;
  }
};

/// Removes letters for which a font has only an empty glyph, because other fonts may be able to
/// draw them.
void DropEmptyLetters(FT_Face face, FcCharSet* letters) {
  FT_ULong size = 0;
  auto* head = static_cast<TT_Header*>(FT_Get_Sfnt_Table(face, FT_SFNT_HEAD));
  if (!head || FT_Load_Sfnt_Table(face, TTAG_loca, 0, nullptr, &size) != 0) return;
  std::vector<FT_Byte> starts(size);
  FT_Load_Sfnt_Table(face, TTAG_loca, 0, starts.data(), &size);
  std::size_t width = head->Index_To_Loc_Format == 0 ? 2 : 4;
  auto isEmpty = [&](std::size_t glyph) {
    if ((glyph + 2) * width > starts.size()) return false;
    auto start = starts.begin() + static_cast<std::ptrdiff_t>(glyph * width);
    auto end = start + static_cast<std::ptrdiff_t>(width);
    return std::equal(start, end, end);
  };
  FT_UInt glyph = 0;
  for (FT_ULong letter = FT_Get_First_Char(face, &glyph); glyph != 0;
       letter = FT_Get_Next_Char(face, letter, &glyph)) {
    auto code = static_cast<FcChar32>(letter);
    if (isEmpty(glyph) && g_unichar_isgraph(code)) FcCharSetDelChar(letters, code);
  }
}

}  // namespace

bool FontFace::Has(char32_t letter) const { return FcCharSetHasChar(letters, letter); }

float FontFace::SpareAirOf(std::uint32_t glyph) const {
  auto found = spareAir.find(glyph);
  return found == spareAir.end() ? 0 : found->second;
}

Fonts::Fonts(const std::string& folder) : _catalogue(FcConfigCreate()) {
  FT_Init_FreeType(&_library);
  Read(folder);
}

Fonts::~Fonts() {
  for (auto& face : _faces) {
    FcCharSetDestroy(face->letters);
    FT_Done_Face(face->outlines);
  }
  FT_Done_FreeType(_library);
  FcConfigDestroy(_catalogue);
}

void Fonts::Read(const std::string& folder) {
  std::string list = (std::filesystem::path(folder) / "fonts.json").string();
  std::ifstream stream(list, std::ios::binary);
  JsonError error;
  Value content = ParseJson(std::string(std::istreambuf_iterator<char>(stream), {}), &error);
  if (error) Log::Error(list + ": " + error.text);

  // The list is not a font, but this call makes the set to which fonts can be added.
  FcConfigAppFontAddFile(_catalogue, Bytes(list));
  for (const auto& [name, entry] : content["faces"].Entries()) ReadFace(folder, name, entry);
  if (_faces.empty()) {
    Log::Error("No fonts in " + folder);
    return;
  }
  for (const auto& [language, name] : content["languages"].Entries()) {
    if (const FontFace* face = Named(name.ToText())) _languages[language] = face;
  }
  for (const Value& name : content["fallback"].Items()) {
    if (const FontFace* face = Named(name.ToText())) _fallback.push_back(face);
  }
  _others = Named(content["others"].ToText());
  if (!_others) _others = _faces.front().get();
}

void Fonts::ReadFace(const std::string& folder, const std::string& name, const Value& entry) {
  auto face = std::make_unique<FontFace>();
  face->name = name;
  face->file = (std::filesystem::path(folder) / entry["file"].ToText()).string();
  face->index = entry["index"].ToInt();
  face->size = entry["size"].ToFloat(1);
  face->thickness = entry["thicken"].ToFloat();
  face->writesWords = entry["writesWords"].ToBool(true);
  face->family = "face " + std::to_string(_faces.size());

  int count = 0;
  FcPattern* pattern =
      FcFreeTypeQuery(Bytes(face->file), static_cast<unsigned>(face->index), nullptr, &count);
  if (!pattern || FT_New_Face(_library, face->file.c_str(), face->index, &face->outlines) != 0) {
    if (pattern) FcPatternDestroy(pattern);
    Log::Error("Not a font: " + face->file);
    return;
  }
  for (const auto& [letter, air] : entry["narrow"].Entries())
    face->spareAir[FT_Get_Char_Index(face->outlines, g_utf8_get_char(letter.c_str()))] =
        air.ToFloat();
  FcPatternGetCharSet(pattern, FC_CHARSET, 0, &face->letters);
  face->letters = FcCharSetCopy(face->letters);
  DropEmptyLetters(face->outlines, face->letters);
  FcPatternDel(pattern, FC_FAMILY);
  FcPatternAddString(pattern, FC_FAMILY, Bytes(face->family));
  FcPatternAddBool(pattern, FC_HINTING, FcFalse);
  FcFontSetAdd(FcConfigGetFonts(_catalogue, FcSetApplication), pattern);
  _faces.push_back(std::move(face));
}

bool Fonts::AddFallback(const std::string& folder, const std::string& name, const Value& entry) {
  if (Named(name)) return true;
  ReadFace(folder, name, entry);
  const FontFace* added = Named(name);
  if (!added) return false;
  auto writesChinese = [](const FontFace* face) { return face->Has(U'中'); };
  _fallback.insert(std::ranges::find_if(_fallback, writesChinese), added);
  return true;
}

const FontFace* Fonts::Named(std::string_view name) const {
  for (auto& face : _faces) {
    if (face->name == name) return face.get();
  }
  return nullptr;
}

const FontFace& Fonts::Find(std::string_view name, const std::string& language) const {
  if (const FontFace* face = Named(name)) return *face;
  for (const std::string& known : {language, language.substr(0, language.find('-'))}) {
    if (auto face = _languages.find(known); face != _languages.end()) return *face->second;
  }
  return *_others;
}

const FontFace* Fonts::FindFamily(std::string_view family) const {
  for (auto& face : _faces) {
    if (face->family == family) return face.get();
  }
  return nullptr;
}

std::vector<Contour> Fonts::Outline(const FontFace& face, std::uint32_t glyph, float size) const {
  if (FT_Load_Glyph(face.outlines, glyph, FT_LOAD_NO_SCALE) != 0) return {};
  if (face.outlines->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return {};
  Flattener flattener{{}, size / static_cast<float>(face.outlines->units_per_EM)};
  FT_Outline_Funcs steps{
      Flattener::Move, Flattener::Line, Flattener::Quadratic, Flattener::Cubic, 0, 0};
  FT_Outline_Decompose(&face.outlines->glyph->outline, &steps, &flattener);
  return std::move(flattener.contours);
}
