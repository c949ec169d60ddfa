#include "Backend/Domains/Teams/Neighbours/TeamChatter.h"

#include <limits>

#include <glib.h>

#include "Backend/Server/Shipped.h"
#include "Engine/Core/Format.h"

namespace {

constexpr int Tries = 8;  // to find something fresh

const Value& LinesIn(const std::string& language) {
  const Value& all = Shipped::Keep("Data", "TeamChatter");
  return all[language].IsNone() ? all["en"] : all[language];
}

bool HasWord(const std::string& text, const std::string& word) {
  return g_regex_match_simple(Format("\\b{0}\\b", word).c_str(), text.c_str(), G_REGEX_CASELESS,
                              {});
}

bool IsAnswerTo(const Value& row, const std::string& text) {
  for (const Value& word : row["to"].Items()) {
    if (HasWord(text, word.ToText())) return true;
  }
  return row["to"].IsNone();
}

/// A line is a text, or a map that also has the answers to it.
std::string TextOf(const Value& line) { return (line.IsText() ? line : line["say"]).ToText(); }

}  // namespace

TeamChatter::TeamChatter(const std::string& language, Dice dice,
                         std::function<std::int64_t(const std::string&)> lastSaid)
    : _lines(LinesIn(language)), _dice(dice), _lastSaid(std::move(lastSaid)) {}

const Value& TeamChatter::PickFresh(const Value& lines, const std::string& name) {
  const Value* freshest = nullptr;
  auto saidAt = std::numeric_limits<std::int64_t>::max();
  for (int i = 0; i < Tries && saidAt > 0; ++i) {
    const Value& line = _dice.Pick(lines);
    std::int64_t last = _lastSaid(Format(TextOf(line), name));
    if (last >= saidAt) continue;
    freshest = &line;
    saidAt = last;
  }
  return *freshest;
}

std::string TeamChatter::Pick(const Value& lines, const std::string& name) {
  return Format(TextOf(PickFresh(lines, name)), name);
}

TeamChatter::Remark TeamChatter::Start() {
  const Value& picked = PickFresh(_lines["remarks"], "");
  Remark remark{TextOf(picked), {}};
  for (const Value& answer : picked["answers"].Items()) {
    auto place = remark.answers.begin() + _dice.Range(0, std::ssize(remark.answers) + 1);
    remark.answers.insert(place, answer.ToText());
  }
  return remark;
}

std::string TeamChatter::Answer(const std::string& text, const std::string& name) {
  for (const Value& row : _lines["answers"].Items()) {
    if (IsAnswerTo(row, text)) return Pick(row["say"], name);
  }
  return "";
}
