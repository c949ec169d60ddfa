#include "Tools/look/Life/Checks/Progress.h"

#include "Engine/Core/Format.h"
#include "Scripts/Data/Record/ThePlayer.h"

Progress Progress::Now() {
  const PlayerData& record = PlayerRecord();
  return {.levels = record.maxLevelId,
          .quests = static_cast<int>(record.completedQuests.size()),
          .layers = static_cast<int>(record.CakeDecoratorData.Choices.size()),
          .looks = static_cast<int>(record.equippedItems.size())};
}

std::string Progress::LossSince(const Progress& earlier, int steps) const {
  std::string loss;
  for (auto [name, count] : {std::pair{"levels", &Progress::levels},
                             {"quests", &Progress::quests},
                             {"layers of cakes", &Progress::layers},
                             {"looks", &Progress::looks}}) {
    if (this->*count < earlier.*count - steps)
      loss += Format("{0} {1} in place of {2}. ", this->*count, name, earlier.*count);
  }
  return loss;
}
