/*
 * Translates between the key names stored in the file and those the engine understands, through
 * one table of pairs. Pressed walks the table and asks the engine about each key, whereas
 * WasPressed and IsKey look up a single name. A key missing from the table can be neither bound
 * nor recognised.
 */
#include "Scripts/LevelEditor/Tools/KeyCodes.h"

#include <algorithm>
#include <utility>

#include "Engine/Input/Touch.h"

namespace {

using Names = std::vector<std::pair<std::string, std::string>>;  // the file's, the engine's

void AddRange(Names& names, std::string_view prefix, std::string_view enginePrefix, char first,
              char last) {
  // Both ends are included: the prefix Alpha with 0 to 9 gives Alpha0 to Alpha9. The signs between
  // the ends must have consecutive codes, as digits do and, in ASCII, capital letters.
  for (char sign = first; sign <= last; ++sign)
    names.emplace_back(std::string(prefix) + sign, std::string(enginePrefix) + sign);
}

/// All keys except Escape, which ends the binding, and F2 and F3, which the engine uses.
Names MakeNames() {
  // Pressed returns keys in the order of this table, so a new entry belongs where its code puts
  // it.
  Names names = {{"Backspace", "Backspace"},
                 {"Tab", "Tab"},
                 {"Return", "Return"},
                 {"Pause", "Pause"},
                 {"Space", "Space"},
                 {"Quote", "'"},
                 {"Comma", ","},
                 {"Minus", "-"},
                 {"Period", "."},
                 {"Slash", "/"}};
  AddRange(names, "Alpha", "", '0', '9');
  names.insert(names.end(), {{"Semicolon", ";"},
                             {"Equals", "="},
                             {"LeftBracket", "["},
                             {"Backslash", "\\"},
                             {"RightBracket", "]"},
                             {"BackQuote", "`"}});
  AddRange(names, "", "", 'A', 'Z');
  names.emplace_back("Delete", "Delete");
  AddRange(names, "Keypad", "Keypad ", '0', '9');
  names.insert(names.end(), {{"KeypadPeriod", "Keypad ."},
                             {"KeypadDivide", "Keypad /"},
                             {"KeypadMultiply", "Keypad *"},
                             {"KeypadMinus", "Keypad -"},
                             {"KeypadPlus", "Keypad +"},
                             {"KeypadEnter", "Keypad Enter"},
                             {"UpArrow", "Up"},
                             {"DownArrow", "Down"},
                             {"RightArrow", "Right"},
                             {"LeftArrow", "Left"},
                             {"Insert", "Insert"},
                             {"Home", "Home"},
                             {"End", "End"},
                             {"PageUp", "PageUp"},
                             {"PageDown", "PageDown"},
                             {"F1", "F1"}});
  AddRange(names, "F", "F", '4', '9');
  // The prefix F1 with one more digit gives F10 to F12, since AddRange appends a single sign at a
  // time.
  AddRange(names, "F1", "F1", '0', '2');
  names.insert(names.end(), {{"RightShift", "Right Shift"},
                             {"LeftShift", "Left Shift"},
                             {"RightControl", "Right Ctrl"},
                             {"LeftControl", "Left Ctrl"},
                             {"RightAlt", "Right Alt"},
                             {"LeftAlt", "Left Alt"},
                             {"Mouse2", "Middle Button"}});
  return names;
}

const Names& AllNames() {
  // Built at the first call and not changed afterwards, so the pointers that EngineNameOf gives
  // out stay valid.
  static const Names names = MakeNames();
  return names;
}

const std::string* EngineNameOf(std::string_view name) {
  // The match is exact, including upper and lower case: alpha1 finds nothing.
  auto found = std::ranges::find(AllNames(), name, &Names::value_type::first);
  return found == AllNames().end() ? nullptr : &found->second;
}

}  // namespace

std::vector<std::string> KeyCodes::Pressed() {
  std::vector<std::string> pressed;
  for (const auto& [name, key] : AllNames()) {
    if (Input::WasKeyPressed(key)) pressed.push_back(name);
  }
  return pressed;
}

bool KeyCodes::WasPressed(std::string_view name) {
  const std::string* key = EngineNameOf(name);
  return key && Input::WasKeyPressed(*key);
}

bool KeyCodes::IsKey(std::string_view name) { return EngineNameOf(name); }
