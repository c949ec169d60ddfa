#include "Scripts/UI/Profile/ProfanityFilter.h"

#include <set>

#include <glib.h>

#include "Engine/Content/Asset.h"
#include "Engine/Data/Value.h"

namespace ProfanityFilter {
namespace {

constexpr long LongestShortWord = 4;  // letters

/// In small letters, with full-width ones as plain ones.
std::string Folded(const std::string& text) {
  g_autofree char* valid = g_utf8_make_valid(text.data(), static_cast<gssize>(text.size()));
  g_autofree char* plain = g_utf8_normalize(valid, -1, G_NORMALIZE_NFKC);
  g_autofree char* folded = g_utf8_casefold(plain, -1);
  return folded;
}

/// All unbroken runs of letters.
std::set<std::string> WordsOf(const std::string& text) {
  std::set<std::string> words;
  std::string word;
  for (const char* at = text.c_str(); *at; at = g_utf8_next_char(at)) {
    if (g_unichar_isalpha(g_utf8_get_char(at)))
      word.append(at, static_cast<const char*>(g_utf8_next_char(at)));
    else
      words.insert(std::exchange(word, {}));
  }
  words.insert(word);
  return words;
}

}  // namespace

bool Contains(const std::string& text, const std::vector<std::string>& sources) {
  auto lists = Assets::Get<Value>("WordLists");
  if (!lists) return false;
  const std::string folded = Folded(text);
  const std::set<std::string> words = WordsOf(folded);
  for (const std::string& source : sources) {
    for (const Value& entry : (*lists)[source].Items()) {
      const std::string& listed = entry.ToText();
      bool isShort = g_utf8_strlen(listed.c_str(), -1) <= LongestShortWord;
      if (isShort ? words.contains(listed) : folded.find(listed) != folded.npos) return true;
    }
  }
  return false;
}

}  // namespace ProfanityFilter
