#include "Tools/look/Life/Checks/Progress.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

Progress Progress::Now() {
  const PlayerData& record = PlayerPersistenceManager::Instance()->PlayerData();
  return {.levels = record.maxLevelId,
          .quests = static_cast<int>(record.completedQuests.size()),
          .cakes = GameManager::Instance()->CakeDecoratorEventManager().CountCompletedCakes(),
          .looks = static_cast<int>(record.equippedItems.size())};
}

std::string Progress::LossSince(const Progress& earlier, int steps) const {
  std::string loss;
  for (auto [name, count] : {std::pair{"levels", &Progress::levels},
                             {"quests", &Progress::quests},
                             {"cakes", &Progress::cakes},
                             {"looks", &Progress::looks}}) {
    if (this->*count < earlier.*count - steps)
      loss += Format("{0} {1} in place of {2}. ", this->*count, name, earlier.*count);
  }
  return loss;
}
