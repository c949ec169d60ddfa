// The card of a ladder in the events hub.

#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEArrowComponent.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Kit/GenericProgressBarComponent.h"

std::shared_ptr<BaseEventCardData> ILadderEventManager::GetCardInfo() const {
  if (!Config()) return nullptr;
  auto card = std::make_shared<BaseEventCardData>();
  card->EventType = _ladder.card;
  card->Title = Format("Msg_{0}_Event_Card_Title", _ladder.texts);
  card->Description = Format("Msg_{0}_Event_Card_Description", _ladder.texts);
  card->ButtonText = "Btn_Continue";
  card->EndTimeUtc = Config()->EndTimeUtc;
  card->Icon = GetEventCardIcon();
  card->EventConfig = BaseCurrentEvent();

  Ref<ILadderEventManager> ladder(const_cast<ILadderEventManager*>(this));
  card->ButtonAction = [ladder] {
    if (ladder->IsEventActive()) {
      Events::Raise(DestroyFTUEArrowEvent());
      ladder->EnterScene();
    } else if (ladder->IsPreviewActive()) {
      ladder->ShowPreviewPopup();
    }
  };
  card->BottomComponentGenerator = [ladder, icon = card->Icon](const Ref<SceneObject>& place) {
    auto show = [=](const Ref<GenericProgressBarComponent>& bar) {
      if (!bar || !ladder->Config()) return;
      int won = std::max(ladder->GetLevelDisplayNumber() - 1, 0);
      int steps = static_cast<int>(ladder->Config()->LevelIds.size());
      bar->Init(ContentSprite("LEVEL_WIN"), ContentSprite(icon), won, std::max(steps, 1));
    };
    UIManager::Instance()->AddComponent<GenericProgressBarComponent>(place, show,
                                                                     {.templateKey = "CollectBar"});
  };
  return card;
}
