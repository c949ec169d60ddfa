#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "Engine/Text/ShapedText.h"

/// A line of characters, and where it lies.
struct TextLine {
  std::uint32_t first = 0, end = 0;  ///< without the spaces at its end
  std::uint32_t next = 0;            ///< where the next line begins
  // For a text size of 1:
  float width = 0;
  float size = 0;  ///< of its largest character
  // In its box:
  int page = 0;
  float left = 0;
  float base = 0;  ///< height of the base line
  float dots = 0;  ///< where the ellipsis begins
  bool hasDots = false;
};

/// Lines are this much higher than their letters' size.
constexpr float TextLineHeight = 1.2f;
/// A box that was measured from a text must hold it in spite of rounding.
constexpr float RoundingRoom = 1.0005f;

/// How far a line's middle lies below that of the line before.
float StepBetween(const TextLine& last, const TextLine& next, float lineSpacing);
float HeightOf(std::span<const TextLine> lines, float lineSpacing);

/// A text in lines. Used again for each try, so that fitting needs no memory.
struct TextLines {
  std::vector<TextLine> lines;
  bool hasBrokenWord = false;

  /// No line gets wider than `width` unless it is a single character. `spacing` is added after each
  /// character.
  void Break(const ShapedText& text, float width, float spacing);
  /// After `Break`: makes the lines of each paragraph about equally long, without a line more.
  void Balance(const ShapedText& text, float width, float spacing);
  float Width() const;
};

/// The largest size up to `size` at which the text fits, never below `smallest`. A limit of 0 is
/// none; `wraps` tells whether lines may be broken.
float FitSize(const ShapedText& text, float size, float smallest, Vector2 limits, bool wraps,
              float spacing, float lineSpacing, TextLines& into);
