#pragma once

#include <functional>
#include <string>
#include <string_view>

/// Lets a game have its own rules for texts, such as variants or names that are filled in. They
/// hold for templates and `Localize` alike.
namespace Terms {

struct Wording {
  /// Called instead of `Terms::Get`.
  std::function<std::string(std::string_view key)> text;
  /// The language whose font face is used.
  std::function<std::string()> faceLanguage;
};
/// An empty `Wording` restores the plain rules.
void SetWording(Wording wording);
std::string FaceLanguage();
/// Makes all shown texts look up their terms again.
void Refresh();

/// The text in this language only; null if there is none.
const std::string* Written(std::string_view key, const std::string& language);
std::size_t CountWritten(const std::string& language);

}  // namespace Terms
