#include "Scripts/Quests/Chapters/ChapterEndPopupController.h"
#include "Scripts/Quests/Chapters/ChapterStartPopupController.h"
#include "Scripts/Quests/Chapters/EndOfDayPopupController.h"
#include "Scripts/Quests/Chapters/EndOfZonePopupController.h"
#include "Scripts/Quests/Chapters/NewQuestPopupController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

void CompleteQuest(Visit& visit, Arguments words) {
  if (!QuestManager::Instance().GetQuestTemplate(words[0].text))
    words[0].Refuse("no quest that the player can begin");
  QuestManager::Instance().CompleteOngoingQuest("", 0);
}

const Words questWords(
    "Quests",
    {
        {"quest-done ID", "without its scene; it needs its stars", CompleteQuest},
        {"open news ID", "announces a quest of the player's region or the next",
         [](Visit& v, Arguments a) {
           Open<NewQuestPopupController>(v)->Init(a[0].text, false, false, 0, true);
         }},
        {"open chapter NUMBER", "its title card",
         [](Visit& v, Arguments a) {
           Open<ChapterStartPopupController>(v)->Init(a[0].Whole(), {});
         }},
        {"open chapter-end REGION", "",
         [](Visit& v, Arguments a) { Open<ChapterEndPopupController>(v)->Init(a[0].Whole(), {}); }},
        {"open region-end REGION", "",
         [](Visit& v, Arguments a) { Open<EndOfZonePopupController>(v)->Init(a[0].Whole()); }},
        {"open day-end", "with three presents",
         [](Visit& v, Arguments) {
           Open<EndOfDayPopupController>(v)->Init(
               {{"HARD_CURRENCY", 100}, {"UNLIMITED_LIVES", 1'800'000}, {"X_BREAKER", 1}});
         }},
    });

}  // namespace
