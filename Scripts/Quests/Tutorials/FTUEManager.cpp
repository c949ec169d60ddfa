#include "Scripts/Quests/Tutorials/FTUEManager.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Scripts/Content/Versions/GameDataManager.h"
#include "Scripts/Quests/Tutorials/FTUETriggerEvent.h"

REGISTER(FTUEManager)

void FTUEManager::Init() {
  Events::AddListener(this, &FTUEManager::OnTrigger);
  GameDataManager::Instance().LoadData("ftue", Bind([this](const GameDataManager::Text& text) {
                                         _definitions = ParseJson(text.value_or(""));
                                         if (!_definitions.IsMap())
                                           DebugLog::LogError("FTUEData parse returns null.");
                                         Events::Raise(FTUEDataLoadedEvent());
                                       }));
}

/// Who has asked does not wait for ever.
void FTUEManager::OnTrigger(const FTUETriggerEvent&) { Events::Raise(FTUETriggerFailedEvent()); }
