#include "Scripts/Quests/TaskManager/QuestPicture.h"

#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/MapIcon.h"

void ShowQuestPicture(const Ref<Image>& image, const QuestData& quest) {
  ContentManager::Instance()->GetSprite(image, quest.QuestContentId);
  image->SetSprite(MapIcon(image->GetSprite()));
}
