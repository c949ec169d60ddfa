#pragma once

#include "Engine/Interface/Canvas.h"
#include "Engine/Text/Typesetter.h"

/// A text on the interface or in the world. Shows a term in the player's language, or a literal.
class Text : public Graphic {
  FIELDS(Graphic, _term, _literal, _styleName, _size, _smallest, _fit, _wrap, _align, _vertical,
         _overflow, _outline, _outlineColor, _shadow, _shadowOffset, _shadowBlur, _lowerColor,
         _lineSpacing, _letterSpacing, _font)

 public:
  const std::string& GetText() const;
  void SetText(std::string_view literal);
  /// Shows a term and follows changes of the language.
  void SetTerm(std::string_view key);
  void SetSize(float size);
  void SetAlign(TextAlign align);
  void SetVisibleCharacters(int count) { _visibleCharacters = count; }  ///< -1: all
  int CharacterCount() const;
  int PageCount() const;
  void SetPage(int page) { _page = page; }
  /// The id of the link under a world point; empty for none.
  std::string LinkAt(const Vector3& world) const;
  const TextLayout& GetLayout() const;

  void Draw(Painter& painter) override;
  Vector2 PreferredSize(float width) const override;
  void FieldsChanged() override;

 private:
  std::string _term, _literal;
  std::string _styleName;  // a row of Content/Data/TextStyles.json; fields set here win over it
  float _size = 40, _smallest = 20;
  bool _fit = false, _wrap = true;
  TextAlign _align = TextAlign::Center;
  float _vertical = 0.5f;
  TextOverflow _overflow = TextOverflow::Overflow;
  float _outline = 0;
  Color _outlineColor;
  Color _shadow{0, 0, 0, 0};
  Vector2 _shadowOffset;
  float _shadowBlur = 0;
  Color _lowerColor;
  float _lineSpacing = 1, _letterSpacing = 0;
  std::string _font;
  int _visibleCharacters = -1, _page = 0;
  mutable std::shared_ptr<const TextLayout> _layout;
};
