#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Drawing/DrawList.h"

class DrawDevice;

/// How a label looks. Sizes are in the label's own units. If a text is shrunk to fit, they shrink
/// with it.
struct TextStyle {
  std::string font;  ///< a name of fonts.json; the language's own face when empty
  float size = 40;
  Color color;
  std::optional<Color> lowerColor;  ///< each line shades from `color` down to this one
  Color outlineColor;
  float outline = 0;  ///< width on each side, up to a quarter of the size
  Color shadowColor;  ///< of letters and outline; drawn when there is an offset or blur
  Vector2 shadowOffset;
  float shadowBlur = 0;
  float lineSpacing = 1;
  float letterSpacing = 0;
  bool tags = true;  ///< false for what players type: then all of it is text

  friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// Start and End follow the writing direction.
ENUM(TextAlign, Left, Center, Right, Start, End)
ENUM(TextOverflow, Overflow, Ellipsis, Clip, Page)

struct TextBox {
  float width = 0;   ///< 0: one line for each paragraph, and as wide as need be
  float height = 0;  ///< 0: as high as need be
  TextAlign align = TextAlign::Center;
  float vertical = 0.5f;  ///< 0 bottom, 0.5 middle, 1 top
  TextOverflow overflow = TextOverflow::Overflow;
  bool wrap = true;
  bool balance = true;  ///< makes a paragraph's lines about equally long, not full
  bool fit = false;     ///< shrinks down to `smallest` until all fits
  float smallest = 20;

  friend bool operator==(const TextBox&, const TextBox&) = default;
};

/// A text broken into lines, ready to be drawn any number of times. Understands `<color=#RRGGBB>`
/// (or just `<#RRGGBB>`), `<size=120%>`, `<b>`, `<sprite=name>`, `<link=id>`, `<material="name">`
/// and their ends, `<lt>` and `<gt>` (see `Literally`); other angle brackets are text.
///
/// Characters are counted as readers see them: letters with their accents, spaces, line feeds and
/// inline pictures. They count from 0 in reading order, through all pages.
class TextLayout {
 public:
  struct Link {
    std::string id;
    std::vector<Rect> boxes;  ///< in the box's units, from its lower left
    int page = 0;             ///< where it begins
  };
  /// A square as high as the letters' size.
  struct Picture {
    std::string sprite;
    Rect box;
    int character = 0;
    int page = 0;
  };

  virtual ~TextLayout() = default;
  virtual Vector2 Size() const = 0;    ///< of the lines, in units; a box of this size holds them
  virtual float UsedSize() const = 0;  ///< the font size after fitting
  virtual int LineCount() const = 0;
  virtual int PageCount() const = 0;
  virtual int FirstCharacter(int page) const = 0;
  virtual int CharacterCount() const = 0;
  /// Where a character begins in the text without its tags; the text's length after the last.
  virtual int ByteAt(int character) const = 0;
  virtual const std::vector<Link>& Links() const = 0;
  virtual const std::vector<Picture>& Pictures() const = 0;  ///< drawn by the caller
  /// `CaretAt` is the place of the caret before a character. `CharacterAt` is the character whose
  /// caret is nearest to a point.
  virtual Rect CaretAt(int character) const = 0;
  virtual int CharacterAt(Vector2 point) const = 0;
};

/// Where the box's units lie on the target: origin at its lower left, one unit right and one unit
/// up, in pixels.
struct TextPlace {
  Vector2 origin, right{1, 0}, up{0, 1};
  Color tint;
  Rect clip = NoClip;
  int visibleCharacters = -1;  ///< -1: all
  int page = 0;
};

/// Sets texts and draws them from distance fields, whatever the script. One exists for each drawing
/// device.
class Typesetter {
 public:
  virtual ~Typesetter() = default;
  /// The typesetter of the current drawing device, in the current language. Made when first used.
  static Typesetter& Current();

  virtual std::shared_ptr<const TextLayout> Set(std::string_view text, const TextStyle& style,
                                                const TextBox& box) = 0;
  virtual void Draw(const TextLayout& layout, const TextPlace& place, DrawList& into) = 0;
  /// Chooses faces and glyph shapes for texts without a font of their own: "en", "ja", "ko", "ar",
  /// "pt-BR".
  virtual void SetLanguage(std::string_view language) = 0;
  /// Sets the colours that `<material="name">` gives to the upper and lower edge of letters. An
  /// unknown name in a tag changes nothing.
  virtual void SetMaterial(std::string_view name, const Color& upper, const Color& lower) = 0;
};

/// `fontFolder` holds the font files with their fonts.json. Without any font all texts stay
/// invisible.
std::unique_ptr<Typesetter> MakeTypesetter(DrawDevice& device, const std::string& fontFolder);
/// Measures every character as half its size wide and draws nothing.
std::unique_ptr<Typesetter> MakeSilentTypesetter();
