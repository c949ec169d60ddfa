#include "Tools/look/Life/Habits.h"

#include <algorithm>

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/PlayerCakeDecoratorData.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

namespace {

constexpr int LevelsASitting = 3;

/// He sees it from the list and from his stars.
bool CanBuyQuest() {
  const auto& quests = GameManager::Instance()->RegionDataManager().CurrentRegion()->Quests;
  int stars = PlayerPersistenceManager::Instance()->EnergyBalance();
  return std::ranges::any_of(QuestManager::GetInProgressQuests(), [&](const std::string& id) {
    auto quest = quests.find(id);
    return quest != quests.end() && quest->second.EnergyCost <= stars;
  });
}

bool CanPayLayer() {
  const CakeDecoratorEventManager& cakes = GameManager::Instance()->CakeDecoratorEventManager();
  return cakes.HasKitchen() && !cakes.EventCompleted() &&
         cakes.AltCurrencyCount() >= cakes.CostForLayerInCurrentDessert(cakes.LayerIndex());
}

bool HasLives() { return PlayerPersistenceManager::Instance()->HasLives(); }

constexpr Habit Rows[] = {
    // What is said and explained.
    {"DialogPanelController/Tap"},
    {"TapAnywhere"},
    {"PlayerNameInputPopupController/Save"},
    // Levels.
    {"PreLevelPopupController/Play", LevelsASitting, HasLives, true},
    {"PreLevelPopupController/Close"},
    {"PreFailPopupController/GiveUp"},
    // Quests.
    {"QuestListItemComponent/Buy", INT_MAX, CanBuyQuest},
    {"ItemSelectPopupController/Choice2", 5},
    {"ItemSelectPopupController/Confirm"},
    {"TaskManagerPopupController/Close"},
    // Cakes.
    {"CakeDecoratorEventHud/Accept"},
    {"CakeDecoratorEventHud/Second"},
    {"CakeDecoratorEventHud/Decorate", INT_MAX, CanPayLayer},
    {"CakeDecoratorEventHud/ExitButton"},
    // Any popup's way on, and out.
    {"Claim"},
    {"Collect"},
    {"Continue"},
    {"Okay"},
    {"Accept"},
    {"Confirm"},
    {"PopupController/Close"},
    {"PopupController"},
    // The map.
    {"MapHUD/Tasks", INT_MAX, CanBuyQuest},
    {"CakeDecoratorEventNotice", 1, CanPayLayer},
    {"MapHUD/NextLevel", INT_MAX, HasLives},
    {"PlayButton"},
};

constexpr std::string_view NeverTouched[] = {"BoardHUD/Button", "TextField"};

}  // namespace

std::span<const Habit> Habit::All() { return Rows; }
std::span<const std::string_view> Habit::Shunned() { return NeverTouched; }
