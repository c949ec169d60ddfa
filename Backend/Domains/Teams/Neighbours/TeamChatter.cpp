#include "Backend/Domains/Teams/Neighbours/TeamChatter.h"

#include <glib.h>

#include "Backend/Server/Shipped.h"
#include "Engine/Core/Format.h"

namespace {

constexpr int Tries = 8;  // to find something new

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

}  // namespace

TeamChatter::TeamChatter(const std::string& language, Dice dice,
                         std::function<bool(const std::string&)> wasSaid)
    : _lines(LinesIn(language)), _dice(dice), _wasSaid(std::move(wasSaid)) {}

std::string TeamChatter::Pick(const Value& lines, const std::string& name) {
  std::string line;
  for (int i = 0; i < Tries && (i == 0 || _wasSaid(line)); ++i)
    line = Format(_dice.Pick(lines).ToText(), name);
  return line;
}

TeamChatter::Remark TeamChatter::Start() {
  const Value* picked = nullptr;
  std::string text;
  for (int i = 0; i < Tries && (i == 0 || _wasSaid(text)); ++i) {
    picked = &_dice.Pick(_lines["remarks"]);
    text = (picked->IsText() ? *picked : (*picked)["say"]).ToText();
  }
  Remark remark{text, {}};
  for (const Value& answer : (*picked)["answers"].Items()) {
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
