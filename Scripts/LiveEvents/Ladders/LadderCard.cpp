// The card of a ladder in the events hub.

#include "Engine/Core/Format.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEArrowComponent.h"

std::shared_ptr<BaseEventCardData> ILadderEventManager::GetCardInfo() const {
  if (!Config()) return nullptr;
  auto card = CardOf(*this, Format("Msg_{0}_Event_Card", _ladder.texts));
  card->ButtonAction = [ladder = Ref(this)] {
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
