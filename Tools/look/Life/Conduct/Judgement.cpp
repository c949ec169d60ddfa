#include "Tools/look/Life/Conduct/Judgement.h"

#include <algorithm>

#include "Engine/Input/Fingertip.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSessionManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

constexpr int FewPieces = 5;

bool Shows(const SceneObject& control, const char* part) {
  Ref<SceneObject> object = control.Find(part);
  return object && object->IsActive();
}

}  // namespace

bool Judgement::HasLives(const SceneObject&) { return ThePlayer().HasLives(); }
bool Judgement::CanPlay(const SceneObject&) {
  return ThePlayer().HasLives() && !GameManager::IsGameOffline();
}
bool Judgement::HasNoLives(const SceneObject&) { return !ThePlayer().HasLives(); }

bool Judgement::CanBuyQuest(const SceneObject&) {
  const auto& quests = RegionDataManager::Instance().CurrentRegion()->Quests;
  int stars = ThePlayer().EnergyBalance();
  return std::ranges::any_of(QuestManager::GetInProgressQuests(), [&](const std::string& id) {
    auto quest = quests.find(id);
    return quest != quests.end() && quest->second.EnergyCost <= stars;
  });
}

bool Judgement::CanPayLayer(const SceneObject&) {
  const CakeDecoratorEventManager& cakes = CakeDecoratorEventManager::Instance();
  return cakes.CurrentEpisodeIsUnlocked() &&
         cakes.AltCurrencyCount() >= cakes.CostForLayerInCurrentDessert(cakes.LayerIndex());
}

bool Judgement::NeedsBooster(const SceneObject& control) {
  bool isHard = LevelManager::IsHardLevel(ThePlayer().HighestCompletedLevelId() + 1);
  return (isHard || PlayerRecord().CurrentLevelAttempts > 0) && Shows(control, "Stock") &&
         !Shows(control, "Check");
}

bool Judgement::IsAllButWon() {
  return BoardManager::Instance()->CurrentSession()->TotalTargets().Total() <= FewPieces;
}

bool Judgement::IsWorthMoreMoves(const SceneObject&) {
  return IsAllButWon() && EconomyManager::Instance().CanAffordBundle(
                              PreFailManager::Instance().GetPlayOnStoreItem());
}

bool Judgement::IsClaimable(const SceneObject& control) { return Shows(control, "Face/Claim"); }

bool Judgement::IsNoStepBack(const SceneObject&) {
  return std::stoi(Fingertip::Read("Cloud/Stars/Amount")) >= ThePlayer().HighestCompletedLevelId();
}

bool Judgement::HasNoTeam(const SceneObject&) {
  return TeamManager::Instance().IsTeamUnlocked() && !TeamManager::Instance().HasTeam();
}

bool Judgement::HasRoomForMail(const SceneObject& control) {
  return !Shows(control, "Face/Heart") ||
         !(ThePlayer().HasMaxLives() || ThePlayer().HasInfiniteLives());
}

bool Judgement::HasNewMail(const SceneObject&) {
  return ThePlayer().PlayerSessionData().HasNewMail;
}
