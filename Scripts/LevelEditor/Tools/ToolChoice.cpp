/*
 * Turns the texts chosen in the tool rows into pieces and colours. A text that cannot be read as a
 * colour becomes a random one, so the colour parsers have a result for any text.
 */
#include "Scripts/LevelEditor/Tools/ToolChoice.h"

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/LevelEditor/Tools/ToolOption.h"

std::optional<BoardPieceInfo> ToolChoice::SpawnablePiecefromOptions() const {
  const ToolOption* option = ToolOption::Chosen(*this);
  // Piece can still give none here, if the option needs a detail that has not been chosen.
  return option && option->flags & ToolOption::Spawns ? option->Piece(*this) : std::nullopt;
}

std::pair<BoardPieceColor, BoardPieceColor> ParseDualColor(const std::string& option) {
  constexpr BoardPieceColor random = BoardPieceColor::RandomColor;
  if (option == "Random") return {random, random};
  std::string_view text = option;
  std::size_t bar = text.find('|');
  // Exactly one bar is required. In "R | B" it is at index 2, and trimming the parts on both sides
  // leaves R and B.
  if (bar == text.npos || text.find('|', bar + 1) != text.npos) {
    DebugLog::LogError("Wrong dual color option selected " + option);
    return {random, random};
  }
  return {ParseColorAbbreviation(StringExtensions::Trim(text.substr(0, bar))),
          ParseColorAbbreviation(StringExtensions::Trim(text.substr(bar + 1)))};
}

BoardPieceColor ParseColorAbbreviation(std::string_view text) {
  using enum BoardPieceColor;
  constexpr std::pair<std::string_view, BoardPieceColor> letters[] = {
      {"R", Red}, {"G", Green}, {"Y", Yellow}, {"O", Orange}, {"B", Blue}, {"P", Purple}};
  for (const auto& [letter, color] : letters) {
    if (text == letter) return color;
  }
  return RandomColor;
}
