#pragma once

#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Tools/look/Argument.h"

class Visit;

using Arguments = std::span<const Argument>;

/// A word of scripts. `play` throws std::runtime_error, with a plain sentence, if it fails.
struct Word {
  /// The name, then the arguments in capitals: "store fails REASON".
  std::string_view form;
  std::string_view help;
  void (*play)(Visit&, Arguments);

  std::vector<std::string> Name() const;
  std::size_t ArgumentCount() const;
};

/// The words of one subject. Each file of Words/ registers such a table.
class Words {
 public:
  Words(std::string_view subject, std::initializer_list<Word> rows);

  /// The longest word that the text begins with. Null if there is none.
  static const Word* Find(std::span<const std::string> text);
  static std::string Help();
};
