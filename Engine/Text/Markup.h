#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Math/Color.h"

/// What tags say about a stretch of text.
struct TextMark {
  std::optional<Color> color;
  std::string material;
  float size = 1;
  bool bold = false;
  int link = -1;
  std::string sprite;  ///< the stretch is one `PictureCharacter`

  friend bool operator==(const TextMark&, const TextMark&) = default;
};

/// A text without its tags, and what these mean for it.
struct MarkedText {
  struct Stretch {
    std::uint32_t end = 0;  ///< byte of the text
    TextMark mark;
  };

  std::string text;
  std::vector<Stretch> stretches;  ///< one after another, covering all of the text
  std::vector<std::string> links;
};

/// Stands in the text for an inline picture.
constexpr std::string_view PictureCharacter = "\uFFFC";

/// Takes out all tags, even ends without a beginning. All else stays.
MarkedText ReadMarkup(std::string_view text);
/// Reads a text in which nothing is a tag.
MarkedText WithoutMarkup(std::string_view text);

/// Lets a text that has tags show a player's words exactly as they are:
///   Localize("Msg_Joined", Literally(name))
std::string Literally(std::string_view text);

/// The text with a replacement character for each byte that is not UTF-8.
std::string ValidText(std::string_view text);
