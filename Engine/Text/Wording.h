#pragma once

#include <functional>
#include <string>
#include <string_view>

/// For a game that has rules of its own for its texts, such as variants or names that are filled
/// in: they then hold for templates and `Localize` alike.
namespace Terms {

struct Wording {
  /// Answers in place of `Terms::Get`.
  std::function<std::string(std::string_view key)> text;
  /// The language in whose face texts are set.
  std::function<std::string()> faceLanguage;
};
/// An empty one brings back the plain rules.
void SetWording(Wording wording);
std::string FaceLanguage();
/// Lets what is shown ask for its texts again.
void Refresh();

/// As it is written in just this language; null when it is not.
const std::string* Written(std::string_view key, const std::string& language);
std::size_t CountWritten(const std::string& language);

}  // namespace Terms
