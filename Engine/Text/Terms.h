#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Engine/Core/Format.h"
#include "Engine/Core/Signal.h"

/// Texts by key in the current language, from sources that can be added and removed. A text that is
/// missing is taken from English. If it is missing there too, this is logged, and the key itself is
/// shown.
namespace Terms {

const std::string& Language();
void SetLanguage(std::string_view code);
std::vector<std::string> Languages();
Signal<>& LanguageChanged();

std::string Get(std::string_view key);
bool Has(std::string_view key);

/// Later sources win. The packaged texts are the first one.
using Texts = std::vector<std::pair<std::string, std::string>>;
void AddSource(std::string_view name, std::string_view language, Texts texts);
void RemoveSource(std::string_view name);

}  // namespace Terms

/// The text of a key with its places filled: Localize("Msg_Rate", stars).
template <class... Args>
std::string Localize(std::string_view key, const Args&... args) {
  return Format(Terms::Get(key), args...);
}
