// The card of a ladder in the events hub.

#include "Engine/Core/Format.h"
#include "Scripts/LiveEvents/Hub/CardProgress.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEArrowComponent.h"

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
  card->BottomComponentGenerator =
      WonLevelsOnCard(card->Icon, std::max(GetLevelDisplayNumber() - 1, 0),
                      static_cast<int>(Config()->LevelIds.size()));
  return card;
}
