#include "Scripts/LevelEditor/BoosterList.h"

#include <algorithm>
#include <sstream>
#include <stdexcept>

#include "Scripts/Board/Pieces/Boosters/Breaker.h"
#include "Scripts/Board/Pieces/Boosters/ReplacementBooster.h"

std::vector<BoosterType> ReadBoosterList(std::string text) {
  std::ranges::replace(text, ',', ' ');
  std::istringstream words(text);
  std::vector<BoosterType> boosters;
  for (std::string word; words >> word;) {
    BoosterType type = ParseEnum<BoosterType>(word).value_or(BoosterType::INVALID);
    if (!Breaker::IsKind(type) && !ReplacementBooster::IsKind(type))
      throw std::runtime_error("There is no booster " + word);
    boosters.push_back(type);
  }
  return boosters;
}
