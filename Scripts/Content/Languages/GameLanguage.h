#pragma once

#include <string_view>

/// One of the languages that the game can be set to.
struct GameLanguage {
  std::string_view code, name;
  std::string_view font = {};  ///< the hosted font that it needs, if any

  // Unknown codes and names give English.
  static const GameLanguage& WithCode(std::string_view code);
  static const GameLanguage& WithName(std::string_view name);
  /// For tags from a device: "pt-BR", "zh-Hant-HK".
  static const GameLanguage& OfDevice(std::string_view tag);
  static const GameLanguage& English();
};
