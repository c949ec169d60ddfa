#pragma once

#include <memory>
#include <vector>

#include "Engine/Text/Lines.h"
#include "Engine/Text/ShapedText.h"
#include "Engine/Text/Typesetter.h"

/// A shaped text with a place for each character in its box.
class PlacedText : public TextLayout {
 public:
  /// `dots` stand for what was cut off; `align` is Left, Center or Right.
  PlacedText(std::shared_ptr<const ShapedText> text, std::shared_ptr<const ShapedText> dots,
             const TextStyle& style, const TextBox& box, TextAlign align);

  Vector2 Size() const override { return _seen; }
  float UsedSize() const override { return _size; }
  int LineCount() const override { return static_cast<int>(_lines.size()); }
  int PageCount() const override { return _lines.back().page + 1; }
  int FirstCharacter(int page) const override;
  int CharacterCount() const override { return static_cast<int>(_text->Length()); }
  int ByteAt(int character) const override;
  const std::vector<Link>& Links() const override { return _links; }
  const std::vector<Picture>& Pictures() const override { return _pictures; }
  Rect CaretAt(int character) const override;
  int CharacterAt(Vector2 point) const override;

  const ShapedText& Text() const { return *_text; }
  /// Valid only if a line has dots.
  const ShapedText& Dots() const { return *_dots; }
  const TextStyle& Style() const { return _style; }
  const TextBox& Box() const { return _box; }
  const std::vector<TextLine>& Lines() const { return _lines; }
  float LeftOf(std::uint32_t character) const { return _lefts[character]; }

 private:
  void CutLine(TextLine& line);
  /// How many of the lines fit into the box.
  std::size_t LinesOnPage(std::span<const TextLine> lines) const;
  void PlaceLines();
  void PlaceCharacters(TextLine& line);
  void FindLinksAndPictures();
  const TextLine& LineOf(int character) const;
  Rect BoxOf(const TextLine& line) const;
  Rect BoxOf(const TextLine& line, std::uint32_t character) const;

  std::shared_ptr<const ShapedText> _text, _dots;
  TextStyle _style;
  TextBox _box;
  float _size;
  float _spacing;  ///< between characters, for a size of 1
  Vector2 _seen;
  std::vector<TextLine> _lines;
  std::vector<float> _lefts;
  std::vector<Link> _links;
  std::vector<Picture> _pictures;
};
