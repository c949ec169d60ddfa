#include "Tools/look/Word.h"

#include <algorithm>
#include <list>
#include <map>
#include <sstream>
#include <stdexcept>

#include <fmt/format.h>

namespace {

std::map<std::string_view, std::list<Word>>& WordsBySubject() {
  static std::map<std::string_view, std::list<Word>> words;
  return words;
}

bool IsInCapitals(const std::string& part) {
  return std::ranges::none_of(part, [](char letter) { return letter >= 'a' && letter <= 'z'; });
}

}  // namespace

std::vector<std::string> Word::Name() const {
  std::vector<std::string> name;
  std::istringstream parts{std::string(form)};
  for (std::string part; parts >> part && !IsInCapitals(part);) name.push_back(part);
  return name;
}

std::size_t Word::ArgumentCount() const {
  return static_cast<std::size_t>(std::ranges::count(form, ' ')) + 1 - Name().size();
}

Words::Words(std::string_view subject, std::initializer_list<Word> rows) {
  std::list<Word>& words = WordsBySubject()[subject];
  words.insert(words.end(), rows);
}

const Word* Words::Find(std::span<const std::string> text) {
  std::map<std::size_t, const Word*> byLength;
  for (const auto& [subject, words] : WordsBySubject()) {
    for (const Word& word : words) {
      std::vector<std::string> name = word.Name();
      if (name.size() > text.size() || !std::ranges::equal(name, text.first(name.size()))) continue;
      if (!byLength.emplace(name.size(), &word).second)
        throw std::runtime_error(fmt::format("Two words have the name of \"{}\"", word.form));
    }
  }
  return byLength.empty() ? nullptr : byLength.rbegin()->second;
}

std::string Words::Help() {
  std::string help;
  for (const auto& [subject, words] : WordsBySubject()) {
    help += fmt::format("\n{}\n", subject);
    for (const Word& word : words) help += fmt::format("  {:<28} {}\n", word.form, word.help);
  }
  return help;
}
