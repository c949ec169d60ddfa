#include "Scripts/Quests/TaskManager/QuestPicture.h"

#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/ContentSprite.h"

void ShowQuestPicture(const Ref<Image>& image, const QuestData& quest) {
  ContentManager::Instance()->GetSprite(image, quest.QuestContentId);
  image->SetSprite(WithoutRoom(image->GetSprite()));
}
