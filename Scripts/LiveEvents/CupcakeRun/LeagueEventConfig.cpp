#include "Scripts/LiveEvents/CupcakeRun/LeagueEventConfig.h"

#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/CupcakeRun/PlayOrder.h"

std::vector<int> LeagueEventConfig::ShuffleLevels() const {
  PlayOrder order{.extremeEvery = ExtremeLevelOffset, .seed = RandomLevelSeed};
  for (int level = StartLevelId; level <= EndLevelId; ++level) {
    bool isExtreme = LevelManager::IsExtremeLevel(level);
    (isExtreme ? order.extremeLevels : order.regularLevels).push_back(level);
  }
  return order.RoundAfter(PlayerEventData::GetEventData(Id).maxEventLevel);
}
