#include "Scripts/Quests/Tutorials/BoosterGift.h"

#include <algorithm>

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/FTUETriggerEvent.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"

Task<> GiveBoosterOf(int levelId) {
  const auto boosters = BoosterTraits::All();
  const auto booster = std::ranges::find(boosters, levelId, &BoosterTraits::firstLevel);
  Ref<FTUEManager> tutorials = FTUEManager::Instance();
  if (booster == boosters.end() || !tutorials->GetFtueTriggerData(booster->giftLesson)) co_return;
  const std::string lesson = booster->giftLesson;
  Events::Raise(FTUEManualTriggerEvent{.FTUEName = lesson});
  co_await Until([=] { return !tutorials || !tutorials->IsShown(lesson); });
}
