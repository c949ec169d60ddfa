#pragma once

#include <array>

#include "Engine/Interface/Canvas.h"
#include "Engine/Text/Typesetter.h"

/// A text in the interface, or on a canvas in the world. Shows a term in the player's language, or
/// a literal. Keeps its layout until something about it changes. Uses only the two colours of its
/// material.
class Text : public Graphic {
  FIELDS(Graphic, Naming(_term, "text"), _literal, _styleName, _size, _smallest, _fit, _wrap,
         _align, _vertical, _overflow, _outline, _outlineColor, _shadow, _shadowOffset, _shadowBlur,
         _lowerColor, _lineSpacing, _letterSpacing, _font, _tags)

 public:
  /// With its tags.
  const std::string& GetText() const;
  void SetText(std::string_view literal);
  /// Shows a term and follows changes of the language.
  void SetTerm(std::string_view key);
  /// Takes a row of Content/Data/TextStyles.json for all fields that have no value of their own
  /// yet.
  void SetStyle(std::string_view name);
  const std::string& StyleName() const { return _styleName; }
  float FontSize() const { return _size; }
  /// Without tags, angle brackets are plain text: for what players type.
  void SetTags(bool tags);
  /// With balance, the lines are about equally long. Switch it off while a text is typed, or words
  /// would jump.
  void SetBalance(bool balance);
  void SetVisibleCharacters(int count) { _visibleCharacters = count; }  ///< -1: all
  int CharacterCount() const { return GetLayout().CharacterCount(); }
  int PageCount() const { return GetLayout().PageCount(); }
  void SetPage(int page) { _page = page; }
  /// The id of the link at a world point; empty if there is none.
  std::string LinkAt(const Vector3& world) const;
  const TextLayout& GetLayout() const;

  void Draw(Painter& painter) override;
  Vector2 PreferredSize(float width) const override;
  void FieldsChanged() override;

 private:
  /// The size of the text when it is laid out in this width.
  struct Measure {
    float width = -1;
    Vector2 size;
  };

  /// The letters' colours at their upper and lower edge.
  struct Colors {
    Color upper;
    std::optional<Color> lower;
    friend bool operator==(const Colors&, const Colors&) = default;
  };

  void Changed();
  void TakeStyle();
  Colors LetterColors() const;
  TextStyle Style() const;
  std::shared_ptr<const TextLayout> SetInto(const TextBox& box) const;
  static void FollowLanguage();

  std::string _term, _literal;
  std::string _styleName;
  float _size = 40, _smallest = 20;
  bool _fit = false, _wrap = true;
  TextAlign _align = TextAlign::Center;
  float _vertical = 0.5f;  // 0 at the bottom, 1 at the top
  TextOverflow _overflow = TextOverflow::Overflow;
  // Relative to the font size.
  float _outline = 0;
  Vector2 _shadowOffset;
  float _shadowBlur = 0;

  Color _outlineColor;
  Color _shadow{0, 0, 0, 0};
  std::optional<Color> _lowerColor;
  float _lineSpacing = 1, _letterSpacing = 0;
  std::string _font;
  bool _tags = true, _balance = true;
  int _visibleCharacters = -1, _page = 0;

  std::shared_ptr<const Text> _taken;  // the style whose values it has
  mutable std::optional<std::string> _translated;
  mutable std::shared_ptr<const TextLayout> _layout;
  mutable Colors _layoutColors;
  mutable Vector2 _layoutSize;
  mutable std::vector<Asset<Sprite>> _pictures;
  mutable std::array<Measure, 2> _measures;
};
