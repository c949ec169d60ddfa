#include "Scripts/LiveEvents/CupcakeRun/LeagueEventConfig.h"

#include "Engine/Content/ContentCheck.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/CupcakeRun/PlayOrder.h"

namespace {

const ContentReferences levels("leagueEventConfig",
                               {{"StartLevelId", "level"}, {"EndLevelId", "level"}});
const ContentNeeds needs("leagueEventConfig",
                         {"StartLevelId", "EndLevelId", "RegularLevelPoints", "Rewards"});

}  // namespace

std::vector<int> LeagueEventConfig::ShuffleLevels() const {
  PlayOrder order{.extremeEvery = ExtremeLevelOffset, .seed = RandomLevelSeed};
  for (int level = StartLevelId; level <= EndLevelId; ++level) {
    bool isExtreme = LevelManager::IsExtremeLevel(level);
    (isExtreme ? order.extremeLevels : order.regularLevels).push_back(level);
  }
  return order.RoundAfter(PlayerEventData::GetEventData(Id).maxEventLevel);
}
