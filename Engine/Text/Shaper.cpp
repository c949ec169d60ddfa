#include "Engine/Text/Shaper.h"

#include <algorithm>
#include <map>
#include <span>

#include <fontconfig/fontconfig.h>
#include <pango/pangofc-font.h>
#include <pango/pangoft2.h>

#include "Engine/Text/GlyphAtlas.h"

namespace {

constexpr int Size = GlyphAtlas::GlyphSize;
constexpr float BoldWidth = 0.03f;
constexpr float UnknownWidth = 0.5f;  ///< the gap for a letter that no face has

float ToUnits(int pango) { return static_cast<float>(pango) / (PANGO_SCALE * Size); }

/// Korean words stay whole, though the general rules would end a line after any syllable.
bool IsInsideKoreanWord(gunichar last, gunichar next) {
  auto isHangul = [](gunichar c) { return g_unichar_get_script(c) == G_UNICODE_SCRIPT_HANGUL; };
  return (isHangul(last) && g_unichar_isalnum(next)) || (isHangul(next) && g_unichar_isalnum(last));
}

/// Short names such as "Bake-Off" stay whole too. A long one may end its line after the hyphen.
bool IsInsideShortName(std::string_view text, std::size_t next) {
  constexpr std::string_view Spaces = " \n";
  constexpr std::size_t Short = 12;
  if (next == 0 || text[next - 1] != '-' || !g_unichar_isupper(g_utf8_get_char(&text[next])))
    return false;
  std::size_t first = text.find_last_of(Spaces, next) + 1;
  return std::min(text.find_first_of(Spaces, next), text.size()) - first <= Short;
}

/// Hebrew, Arabic and their neighbours, and the forms that older texts use for them.
bool IsLeftwardLetter(gunichar letter) {
  return (letter >= 0x590 && letter < 0x900) || (letter >= 0xFB1D && letter < 0xFE00) ||
         (letter >= 0xFE70 && letter < 0xFF00);
}

/// Letters of one script must look alike within a text. Other signs are "common": they go with any
/// script.
GUnicodeScript ScriptOf(gunichar letter) {
  if (!g_unichar_isalpha(letter)) return G_UNICODE_SCRIPT_COMMON;
  GUnicodeScript script = g_unichar_get_script(letter);
  bool isKana = script == G_UNICODE_SCRIPT_HIRAGANA || script == G_UNICODE_SCRIPT_KATAKANA;
  return isKana ? G_UNICODE_SCRIPT_HAN : script;
}

/// Variation selectors say how the sign before them looks. They belong to no script.
bool IsVariationSelector(gunichar letter) {
  return (letter >= 0xFE00 && letter <= 0xFE0F) || (letter >= 0xE0100 && letter <= 0xE01EF);
}

/// Hides skin tones, which are squares in fonts of one colour, and the frames of keycaps, which
/// would fall on the next letter. Variation selectors of the same length take their places.
void SimplifyEmoji(std::string& text) {
  auto hide = [&text](std::string_view sign, std::string_view selector) {
    for (std::size_t at = 0; (at = text.find(sign, at)) != std::string::npos;)
      text.replace(at, sign.size(), selector);
  };
  for (const char* tone : {"\U0001F3FB", "\U0001F3FC", "\U0001F3FD", "\U0001F3FE", "\U0001F3FF"})
    hide(tone, "\U000E0100");
  hide("\u20E3", "\uFE0F");
}

/// Pango asks for emoji by this family's name, to which the system's settings may add others.
bool IsForEmoji(const FcPattern* wanted) {
  FcChar8* family = nullptr;
  for (int i = 0; FcPatternGetString(wanted, FC_FAMILY, i, &family) == FcResultMatch; ++i)
    if (reinterpret_cast<const char*>(family) == std::string_view("emoji")) return true;
  return false;
}

/// Has emoji drawn by the first face that has them, like all other signs.
void ChooseEmojiFaces(FcPattern* wanted, gpointer fonts) {
  if (!IsForEmoji(wanted)) return;
  FcPatternDel(wanted, FC_FAMILY);
  for (const FontFace* face : static_cast<const Fonts*>(fonts)->Fallback())
    FcPatternAddString(wanted, FC_FAMILY, reinterpret_cast<const FcChar8*>(face->family.c_str()));
}

template <class Visit>
void ForLetters(const std::string& text, Visit visit) {
  const char* end = text.data() + text.size();
  for (const char* at = text.data(); at < end; at = g_utf8_next_char(at)) {
    visit(g_utf8_get_char(at), static_cast<guint>(at - text.data()));
  }
}

/// Puts shaped runs together to a text, character by character.
class Collector {
 public:
  Collector(ShapedText& into, const std::vector<PangoLogAttr>& letters, GlyphAtlas& atlas)
      : _into(into), _text(into.source.text.data()), _letters(letters), _atlas(atlas) {}

  void Add(const PangoItem& item, const PangoGlyphString& glyphs, const FontFace& face) {
    int count = glyphs.num_glyphs;
    _level = item.analysis.level;
    auto place = [&](int n) { return _level % 2 ? count - 1 - n : n; };
    for (int first = 0, next; first < count; first = next) {
      std::uint32_t end = 0;
      for (next = first + 1; next <= count; ++next) {
        int length = next < count ? glyphs.log_clusters[place(next)] : item.length;
        end = static_cast<std::uint32_t>(item.offset + length);
        if (end > _byte && StartsCharacter(end)) break;
      }
      next = std::min(next, count);
      AddCluster(end, face,
                 {&glyphs.glyphs[std::min(place(first), place(next - 1))],
                  static_cast<std::size_t>(next - first)});
    }
  }

 private:
  bool StartsCharacter(std::uint32_t byte) const {
    auto letters = static_cast<std::size_t>(g_utf8_pointer_to_offset(_text + _byte, _text + byte));
    return _letters[_letter + letters].is_cursor_position;
  }

  void AddCluster(std::uint32_t end, const FontFace& face, std::span<const PangoGlyphInfo> glyphs) {
    auto& characters = _into.characters;
    // Another face may draw a part of a character, such as a rare accent.
    bool continuesLast = !characters.empty() && !_letters[_letter].is_cursor_position;
    std::size_t first = characters.size() - (continuesLast ? 1 : 0);
    while (_byte < end) AddLetter(characters.size() == first);
    const TextMark& mark = _into.source.stretches[characters[first].stretch].mark;
    std::size_t firstGlyph = _into.glyphs.size();
    float width = mark.sprite.empty() ? 0 : mark.size;
    if (mark.sprite.empty() && _last != '\n') {
      float scale = face.size * mark.size;
      for (const PangoGlyphInfo& glyph : glyphs) {
        if (glyph.glyph & PANGO_GLYPH_UNKNOWN_FLAG) {
          width += UnknownWidth * mark.size;
          continue;
        }
        float spare = face.SpareAirOf(glyph.glyph);
        if (const AtlasGlyph* picture = _atlas.Find(face, glyph.glyph)) {
          Vector2 shift{ToUnits(glyph.geometry.x_offset) - spare / 2,
                        -ToUnits(glyph.geometry.y_offset)};
          _into.glyphs.push_back({picture, Vector2{width, 0} + shift * scale, scale});
        }
        width += (ToUnits(glyph.geometry.width) - spare) * scale;
      }
      if (mark.bold && !characters[first].isSpace) width += BoldWidth * mark.size;
    }
    if (continuesLast) width = Join(characters[first], firstGlyph, width);
    // Letters that share one glyph also share its width. The glyph belongs to the leftmost.
    std::size_t count = characters.size() - first;
    for (std::size_t i = first; i < characters.size(); ++i) {
      characters[i].width = width / static_cast<float>(count);
      if (i > first && _level % 2 == 0) {
        characters[i].glyph = static_cast<std::uint32_t>(_into.glyphs.size());
      }
    }
  }

  /// Puts the glyphs from `next` on beside the character's others. Returns the width of all.
  float Join(const ShapedText::Character& character, std::size_t next, float width) {
    bool isLeftward = _level % 2 == 1;
    std::span<ShapedText::Glyph> glyphs(_into.glyphs);
    std::span<ShapedText::Glyph> right =
        isLeftward ? glyphs.first(next).subspan(character.glyph) : glyphs.subspan(next);
    for (ShapedText::Glyph& glyph : right) glyph.place.x += isLeftward ? width : character.width;
    return character.width + width;
  }

  void AddLetter(bool startsCluster) {
    gunichar letter = g_utf8_get_char(_text + _byte);
    const PangoLogAttr& rules = _letters[_letter];
    if (startsCluster || rules.is_cursor_position) {
      while (_into.source.stretches[_stretch].end <= _byte) ++_stretch;
      ShapedText::Character character;
      character.byte = _byte;
      character.glyph = static_cast<std::uint32_t>(_into.glyphs.size());
      character.stretch = _stretch;
      character.level = _level;
      character.isSpace = rules.is_white;
      character.joinsLast = !startsCluster;
      character.startsWord = rules.is_line_break && !IsInsideKoreanWord(_last, letter) &&
                             !IsInsideShortName(_into.source.text, _byte);
      character.startsParagraph = _last == '\n';
      _into.characters.push_back(character);
    }
    _last = letter;
    ++_letter;
    _byte = static_cast<std::uint32_t>(g_utf8_next_char(_text + _byte) - _text);
  }

  ShapedText& _into;
  const char* _text;
  const std::vector<PangoLogAttr>& _letters;
  GlyphAtlas& _atlas;
  std::size_t _letter = 0;
  std::uint32_t _byte = 0;
  std::uint32_t _stretch = 0;
  std::uint8_t _level = 0;
  gunichar _last = 0;
};

}  // namespace

Shaper::Shaper(const Fonts& fonts, GlyphAtlas& atlas)
    : _fonts(fonts),
      _atlas(atlas),
      _map(pango_ft2_font_map_new()),
      _glyphs(pango_glyph_string_new()) {
  auto* map = PANGO_FC_FONT_MAP(_map);
  pango_fc_font_map_set_config(map, fonts.Catalogue());
  pango_fc_font_map_set_default_substitute(map, ChooseEmojiFaces, const_cast<Fonts*>(&fonts),
                                           nullptr);
  pango_ft2_font_map_set_resolution(PANGO_FT2_FONT_MAP(_map), 72, 72);
  _context = pango_font_map_create_context(_map);
  pango_context_set_round_glyph_positions(_context, FALSE);
  for (auto& face : fonts.Faces()) {
    std::string families = face->family;
    for (const FontFace* other : fonts.Fallback()) families += "," + other->family;
    PangoFontDescription* description = pango_font_description_new();
    pango_font_description_set_family(description, families.c_str());
    pango_font_description_set_absolute_size(description, Size * PANGO_SCALE);
    _descriptions[face.get()] = description;
  }
  SetLanguage("en");
}

Shaper::~Shaper() {
  for (auto& [face, description] : _descriptions) pango_font_description_free(description);
  for (auto& [font, face] : _usedFonts) g_object_unref(font);
  pango_glyph_string_free(_glyphs);
  g_object_unref(_context);
  g_object_unref(_map);
}

void Shaper::SetLanguage(std::string_view language) {
  _language = language;
  pango_context_set_language(_context, pango_language_from_string(_language.c_str()));
  std::string_view base = language.substr(0, language.find('-'));
  _isLeftward = base == "ar" || base == "he" || base == "fa" || base == "ur";
}

/// Whether a text runs leftwards, like its first letter. In a leftward language, a text that starts
/// with a foreign name also does, unless all of it is foreign.
bool Shaper::RunsLeftward(const std::string& text) const {
  int letters = 0;
  bool first = false, any = false;
  ForLetters(text, [&](gunichar letter, guint) {
    if (!g_unichar_isalpha(letter)) return;
    bool leftward = IsLeftwardLetter(letter);
    if (letters++ == 0) first = leftward;
    any |= leftward;
  });
  return _isLeftward ? any || letters == 0 : first;
}

ShapedText Shaper::Shape(MarkedText source, std::string_view font) {
  ShapedText shaped;
  shaped.source = std::move(source);
  SimplifyEmoji(shaped.source.text);
  const std::string& text = shaped.source.text;
  auto length = static_cast<int>(text.size());
  if (length > 0) {
    shaped.isLeftward = RunsLeftward(text);
    const FontFace& face = _fonts.Find(font, _language);
    pango_context_set_font_description(_context, _descriptions.at(&face));
    std::vector<PangoLogAttr> letters(static_cast<std::size_t>(g_utf8_strlen(text.data(), length)) +
                                      1);
    pango_get_log_attrs(text.data(), length, -1, pango_context_get_language(_context),
                        letters.data(), static_cast<int>(letters.size()));
    shaped.characters.reserve(letters.size());
    shaped.glyphs.reserve(letters.size());
    PangoAttrList* others = OtherFaces(text, face);
    GList* items = pango_itemize_with_base_dir(
        _context, shaped.isLeftward ? PANGO_DIRECTION_RTL : PANGO_DIRECTION_LTR, text.data(), 0,
        length, others, nullptr);
    Collector collector(shaped, letters, _atlas);
    for (GList* at = items; at; at = at->next) {
      auto* item = static_cast<PangoItem*>(at->data);
      pango_shape_full(text.data() + item->offset, item->length, text.data(), length,
                       &item->analysis, _glyphs);
      collector.Add(*item, *_glyphs, FaceOf(item->analysis.font));
      pango_item_free(item);
    }
    g_list_free(items);
    if (others) pango_attr_list_unref(others);
  }
  shaped.Finish();
  return shaped;
}

PangoAttrList* Shaper::OtherFaces(const std::string& text, const FontFace& face) const {
  bool isLacking = false;
  ForLetters(text,
             [&](gunichar letter, guint) { isLacking |= letter >= 0x80 && !face.Has(letter); });
  if (!isLacking) return nullptr;

  std::map<GUnicodeScript, std::u32string> scripts;
  std::vector<std::pair<guint, GUnicodeScript>> parts;  // where each begins
  ForLetters(text, [&](gunichar letter, guint at) {
    if (IsVariationSelector(letter)) return;
    GUnicodeScript script = ScriptOf(letter);
    if (g_unichar_ismark(letter) && !parts.empty()) script = parts.back().second;
    if (script == G_UNICODE_SCRIPT_COMMON) return;
    if (parts.empty() || parts.back().second != script) parts.push_back({at, script});
    scripts[script] += static_cast<char32_t>(letter);
  });
  parts.push_back({static_cast<guint>(text.size()), G_UNICODE_SCRIPT_COMMON});

  PangoAttrList* list = pango_attr_list_new();
  for (std::size_t i = 0; i + 1 < parts.size(); ++i) {
    const FontFace* writer = WriterOf(scripts[parts[i].second], face);
    if (writer == &face) continue;
    PangoAttribute* attribute = pango_attr_font_desc_new(_descriptions.at(writer));
    attribute->start_index = parts[i].first;
    attribute->end_index = parts[i + 1].first;
    pango_attr_list_insert(list, attribute);
  }
  return list;
}

/// The first face that has all the letters. If there is none, `face`: others then supply single
/// letters.
const FontFace* Shaper::WriterOf(const std::u32string& letters, const FontFace& face) const {
  auto canWrite = [&](const FontFace& some) {
    return std::all_of(letters.begin(), letters.end(), [&](char32_t c) { return some.Has(c); });
  };
  if (canWrite(face)) return &face;
  for (const FontFace* other : _fonts.Fallback()) {
    if (other->writesWords && canWrite(*other)) return other;
  }
  return &face;
}

const FontFace& Shaper::FaceOf(PangoFont* font) {
  auto [place, isNew] = _usedFonts.try_emplace(font);
  if (isNew) {
    g_object_ref(font);
    FcChar8* family = nullptr;
    FcPatternGetString(pango_fc_font_get_pattern(PANGO_FC_FONT(font)), FC_FAMILY, 0, &family);
    place->second = family ? _fonts.FindFamily(reinterpret_cast<const char*>(family)) : nullptr;
    if (!place->second) place->second = _fonts.Faces().front().get();
  }
  return *place->second;
}
