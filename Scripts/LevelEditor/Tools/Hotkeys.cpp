/*
 * Keeps the bindings in a list with one entry per key and converts it to and from JSON. Loading
 * starts from an empty list and passes each valid entry through Bind, which keeps the keys unique.
 */
#include "Scripts/LevelEditor/Tools/Hotkeys.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LevelEditor/Tools/KeyCodes.h"

namespace {

constexpr const char* FileName = "hotkeys.json";
constexpr std::size_t RowCount = 3;

}  // namespace

void Hotkeys::LoadHotkeys() {
  _bindings.clear();
  std::optional<std::string> text = Files::Read(FileName);
  if (!text) return;
  JsonError error;
  Value bindings = ParseJson(*text, &error);
  if (!bindings.IsMap()) {
    std::string aside = std::string(FileName) + ".broken";
    DebugLog::LogError(Format("{0} cannot be read and is now {1}: {2}", FileName, aside,
                              error ? error.text : "it names no keys"));
    // Moved aside, the text stays available to its owner; the next SaveHotkeys would otherwise
    // write over it.
    Files::Rename(FileName, aside);
    return;
  }
  for (const auto& [key, options] : bindings.Entries()) {
    // More than three options are accepted and the extra ones ignored, while a key with two is
    // skipped and the rest still load.
    if (!KeyCodes::IsKey(key) || options.Items().size() < RowCount) {
      DebugLog::LogError(Format("{0}: {1} is no key with three options", FileName, key));
      continue;
    }
    Binding binding{key};
    for (std::size_t row = 0; row < RowCount; ++row)
      binding.options.push_back(options.Items()[row].ToText());
    Bind(binding);
  }
}

void Hotkeys::Bind(Binding binding) {
  // A key that is bound again keeps its place in the list.
  auto former = std::ranges::find(_bindings, binding.key, &Binding::key);
  if (former == _bindings.end())
    _bindings.push_back(std::move(binding));
  else
    *former = std::move(binding);
}

void Hotkeys::SaveHotkeys() const {
  ValueMap bindings;
  for (const auto& [key, options] : _bindings) {
    Value::List values;
    for (const std::string& option : options)
      values.push_back(option.empty() ? Value() : Value(option));
    bindings[key] = Value(std::move(values));
  }
  if (Files::Write(FileName, WriteJson(bindings, true)))
    Log::Message(Files::Folder() + "/" + FileName);
}
