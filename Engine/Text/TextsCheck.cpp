// Looks for mistakes that players would read: unknown tags, and places that nobody fills.

#include <algorithm>
#include <cctype>
#include <set>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Engine/Text/Markup.h"

namespace {

constexpr std::string_view Place = "place in texts";

/// The text from a bracket to the one that closes it, or to the end.
std::string PieceAt(const std::string& words, std::size_t at, char closing) {
  return words.substr(at, std::min(words.find(closing, at), words.size() - 1) + 1 - at);
}

/// "{0}" and "{1:00}" are filled by the code that asks for the text. Other places have names of
/// their own.
void CheckPlaces(ContentCheck& check, const Value& text) {
  const std::string words = text.ToText();
  for (std::size_t at = 0; (at = words.find_first_of("{}", at)) != words.npos;) {
    const std::string place = PieceAt(words, at, '}');
    const bool isFilled = Format(place, "", "", "", "", "") != place || check.Knows(Place, place);
    if (!isFilled)
      check.Complain(text, Format("nobody fills {0}{1}", place, check.Hint(Place, place)));
    at += place.size();
  }
}

/// Looks at what begins like a tag: "I <3 sweets" has none.
void CheckTags(ContentCheck& check, const Value& text) {
  const std::string words = text.ToText();
  for (std::size_t at = 0; (at = words.find('<', at)) != words.npos; ++at) {
    const std::string tag = PieceAt(words, at, '>');
    const char first = (tag + ' ')[1];
    if ((std::isalpha(first) || first == '/' || first == '#') && ReadMarkup(tag).text == tag)
      check.Complain(text, "there is no tag " + tag);
  }
}

/// Texts may stand in groups, whose names are only for authors.
void CheckTexts(ContentCheck& check, const ValueMap& texts, std::set<std::string>& known) {
  for (const auto& [key, text] : texts) {
    if (text.IsMap()) {
      CheckTexts(check, text.Entries(), known);
      continue;
    }
    if (!known.insert(key).second) check.Complain(text, "there is another text " + key);
    CheckPlaces(check, text);
    CheckTags(check, text);
  }
}

const ContentRule texts("Texts", [](ContentCheck& check) {
  for (const std::string& language : ContentFiles::Languages()) {
    const std::string folder = "Texts/" + language;
    std::set<std::string> known;
    for (const std::string& key : ContentFiles::Keys(folder)) {
      if (auto file = ContentFiles::Read(folder, key))
        CheckTexts(check, file->ParseJson().Entries(), known);
    }
  }
});

}  // namespace
