#include "Tools/look/Script.h"

#include <algorithm>
#include <filesystem>
#include <iomanip>
#include <sstream>
#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"

namespace {

/// Reads one source of words into a script.
class ScriptReader {
 public:
  explicit ScriptReader(const std::vector<std::string>& commandLine)
      : _words(commandLine), _places(commandLine.size()) {}

  ScriptReader(std::string_view text, const std::string& name) {
    std::istringstream lines{std::string(text)};
    int number = 1;
    for (std::string line; std::getline(lines, line); ++number) {
      std::istringstream words(line);
      for (std::string word; (words >> std::ws).peek() != '#' && words >> std::quoted(word);) {
        _words.push_back(word);
        _places.push_back(Format("{0}:{1}: ", name, number));
      }
    }
  }

  void ReadInto(Script& script) {
    while (!IsOver() && _words[_next].starts_with("--")) ReadOption(script.setting);
    if (!IsOver() && std::isupper(_words[_next][0])) script.setting.exhibit = _words[_next++];
    while (!IsOver()) script.steps.push_back(ReadStep());
  }

 private:
  bool IsOver() const { return _next == _words.size(); }

  [[noreturn]] void Refuse(const std::string& sentence) const {
    throw std::runtime_error(_places[std::min(_next, _places.size() - 1)] + sentence);
  }

  std::string Take(std::string_view after) {
    if (IsOver()) Refuse(Format("Something is missing after {0}", after));
    return _words[_next++];
  }

  void ReadOption(Setting& setting) {
    std::string option = _words[_next++];
    if (option == "--notch")
      setting.hasNotch = true;
    else if (option == "--blind")
      setting.isBlind = true;
    else if (option == "--paced")
      setting.isPaced = true;
    else if (option == "--taught")
      setting.isTaught = true;
    else if (option == "--calm")
      setting.isCalm = true;
    else if (option == "--counted")
      setting.isCounted = true;
    else if (option == "--only")
      setting.isCalm = true, setting.onlyEvents = Take(option);
    else if (option == "--answers")
      setting.triesTaps = setting.isBlind = true;
    else if (option == "--keep")
      setting.keepsPlayer = true;
    else if (option == "--size")
      setting.screen = Argument{Take(option)}.ScreenSize();
    else if (option == "--out")
      setting.folder = std::filesystem::absolute(Take(option));
    else if (!setting.launch.TakeOption(option, Take(option)))
      Refuse("There is no option " + option + "; --help lists them");
  }

  Script::Step ReadStep() {
    const Word* word = Words::Find(std::span(_words).subspan(_next));
    if (!word) Refuse("There is no word " + _words[_next] + "; --help lists them");
    std::size_t first = _next;
    Script::Step step{.word = word, .place = _places[first] + _words[first]};
    _next += word->Name().size();
    while (step.arguments.size() < word->ArgumentCount())
      step.arguments.push_back({Take(word->form)});
    for (std::size_t i = first + 1; i < _next; ++i) step.place += " " + _words[i];
    return step;
  }

  std::vector<std::string> _words, _places;
  std::size_t _next = 0;
};

Script ReadScriptFile(const std::string& path) {
  auto text = Files::Read(std::filesystem::absolute(path).string());
  if (!text) throw std::runtime_error("There is no script " + path);
  return Script::OfText(*text, path);
}

}  // namespace

Script Script::OfCommandLine(const std::vector<std::string>& words) {
  Script script;
  std::vector<std::string> rest = words;
  if (auto option = std::ranges::find(rest, "--script"); rest.end() - option >= 2) {
    script = ReadScriptFile(option[1]);
    rest.erase(option, option + 2);
  }
  ScriptReader(rest).ReadInto(script);
  if (script.setting.folder.empty()) script.setting.folder = Files::Packaged("build/look");
  return script;
}

Script Script::OfText(std::string_view text, const std::string& name) {
  Script script;
  ScriptReader(text, name).ReadInto(script);
  return script;
}
