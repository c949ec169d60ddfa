#include "Scripts/Quests/Tutorials/FTUEManager.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Scripts/Content/Versions/GameDataManager.h"

REGISTER(FTUEManager)

void FTUEManager::Init() {
  GameDataManager::Instance().LoadData("ftue", Bind([this](const GameDataManager::Text& text) {
                                         _definitions = ParseJson(text.value_or(""));
                                         if (!_definitions.IsMap())
                                           DebugLog::LogError("FTUEData parse returns null.");
                                         Events::Raise(FTUEDataLoadedEvent());
                                       }));
}
