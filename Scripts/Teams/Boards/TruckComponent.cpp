#include "Scripts/Teams/Boards/TruckComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"

REGISTER(TruckComponent)

namespace {

/// Whether the picture has changed.
bool Put(const Ref<Image>& image, const std::string& part) {
  bool isNew = false;
  ContentManager::Instance()->TryGetSprite(
      [&](const Asset<Sprite>& sprite) {
        if (!image || image->GetSprite() == sprite) return;
        image->SetSprite(sprite);
        isNew = true;
      },
      part);
  return isNew;
}

}  // namespace

void TruckComponent::Init(const Look& look) {
  auto championship = PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
  if (!championship) return;
  TruckParts parts = championship->GetAnimatedTruckPartsForRank(look.rank, look.isLocalUser,
                                                                look.nonMetalTruckId, look.teamId);
  bool isUpdated = look.forceUpdate;
  isUpdated |= Put(_truckCone, parts.Cone);
  isUpdated |= Put(_truckBody, parts.Body);
  isUpdated |= Put(_truckWheelsFront, parts.Wheel_Front);
  isUpdated |= Put(_truckWheelsBack, parts.Wheel_Back);
  if (_shinyAnimation) _shinyAnimation->SetActive(parts.IsMetal);
  const auto& then = isUpdated ? look.onUpdated : look.alreadyCompleted;
  if (then) then();
}
