#include "Scripts/App/Core/Constants.h"

#include "Scripts/App/Core/BoosterType.h"

const std::unordered_map<std::string, std::string>& Constants::BONUS_SPRITES() {
  static const std::unordered_map<std::string, std::string> sprites{
      {"MATCH_FOUR_PIECE", "MATCH4_RANDOM_REPLACEMENT"},
      {"MATCH_L_PIECE", "MATCHL_RANDOM_REPLACEMENT"},
      {"MATCH_FIVE_PIECE", "MATCH5_RANDOM_REPLACEMENT"},
  };
  return sprites;
}

const std::vector<std::string>& Constants::UnlimitedPreLevelBoostersId() {
  static const std::vector<std::string> ids{"UNLIMITED_MATCH4_RANDOM_REPLACEMENT",
                                            "UNLIMITED_MATCH5_RANDOM_REPLACEMENT",
                                            "UNLIMITED_MATCHL_RANDOM_REPLACEMENT"};
  return ids;
}

const std::vector<BoosterType>& Constants::UnlimitedPreLevelBoosters() {
  using enum BoosterType;
  static const std::vector boosters{UNLIMITED_MATCH4_RANDOM_REPLACEMENT,
                                    UNLIMITED_MATCHL_RANDOM_REPLACEMENT,
                                    UNLIMITED_MATCH5_RANDOM_REPLACEMENT};
  return boosters;
}
