#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Map/Decorations/Arrivals/Arrival.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

// The arrival of new decorations.

namespace {

/// The cost of the quest that plays; 1 for a scene without its quest.
int StarsPaid() {
  const std::string& id = QuestManager::Instance().OngoingQuestId();
  const auto& region = RegionDataManager::Instance().CurrentRegion();
  return region && region->Quests.contains(id) ? region->Quests.at(id).EnergyCost : 1;
}

/// Everybody works on the item until dust hides it and it can change.
class PrepareQuestItem : public GraphAction {
  FIELDS(GraphAction, questItem, selectedItemConfig)

  void OnEnter(const Finisher& finish) override {
    StartRoutine(&PrepareQuestItem::Run, Arrival::Of(questItem), finish);
  }
  Task<> Run(Ref<Arrival> arrival, Finisher finish) {
    if (arrival) co_await Outcome(arrival->Prepare(selectedItemConfig, StarsPaid()));
    finish();
  }

  std::string questItem;
  int selectedItemConfig = 0;
};
REGISTER(PrepareQuestItem)

/// Lasts until the item has landed or, with `admire`, has been seen for a moment.
class AwaitQuestItem : public GraphAction {
  FIELDS(GraphAction, questItem, admire)

 public:
  void OnEnter(const Finisher& finish) override {
    _finish = finish;
    _arrival = Arrival::Of(questItem);
  }
  void OnTick() override {
    constexpr float Longest = 6;  // seconds, in case the item never comes
    _waited += Clock::Delta();
    bool isOver = !_arrival || (admire ? _arrival->IsOver() : _arrival->HasLanded());
    if (isOver || _waited > Longest) _finish();
  }

 private:
  std::string questItem;
  bool admire = false;
  Finisher _finish;
  Ref<Arrival> _arrival;
  float _waited = 0;
};
REGISTER(AwaitQuestItem)

}  // namespace
