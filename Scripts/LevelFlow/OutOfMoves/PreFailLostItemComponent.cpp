#include "Scripts/LevelFlow/OutOfMoves/PreFailLostItemComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"

REGISTER(PreFailLostItemComponent)

namespace {

using LossKind = PreFailManager::ObjectiveType;

/// Items that the next try can bring as well are not lost, only not won.
constexpr struct {
  LossKind type;
  const char* key;
  bool isLoss;
} Verdicts[] = {
    {LossKind::Streak, "Pre_Fail_Streak", true},
    {LossKind::InfiniteStreakLeague, "Pre_Fail_Beans", true},
    {LossKind::FirstTryTreasures, "Pre_Fail_Medals", true},
    {LossKind::Guild, "Pre_Fail_Order", true},
    {LossKind::Collection, "Pre_Fail_Pieces", true},
    {LossKind::BakingPass, "Pre_Fail_Badges", false},
    {LossKind::CakeDecorator, "Pre_Fail_Sugar", false},
    {LossKind::FirstAttempt, "Pre_Fail_Bonus", false},
};

std::string Times(int count) { return Format("x{0}", count); }

void ShowTicket(const Ref<SceneObject>& ticket, const std::string& text) {
  ticket->SetActive(true);
  ticket->GetBelow<Text>(true)->SetText(text);
}

}  // namespace

void PreFailLostItemComponent::Init(const PreFailManager::LostItem& lostItem) {
  using enum PreFailManager::ObjectiveType;
  ComponentController::Init();
  _image_Event->SetSprite(_sprites_Event[lostItem.Type()]);
  ShowVerdict(lostItem.Type());
  int count = lostItem.Details.front().Count;
  switch (lostItem.Type()) {
    case Streak:
      return ShowStreak(count);
    case FirstAttempt:
      return ShowTicket(_firstAttempt, Times(count));
    case BakingPass: {
      int badges = PlayerEventManager::Get<SeasonPassEventManager>()->GetCurrentLevelEarnedBadges();
      return ShowTicket(_bakingPass, ToText(badges < 0 ? count : badges));
    }
    case FirstTryTreasures:
      return ShowTicket(_firstTryTreasures, Times(count));
    case InfiniteStreakLeague: {
      int beans = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>()->GetPendingScore();
      return ShowTicket(_infiniteStreakLeague, ToText(beans < 0 ? count : beans));
    }
    default:
      return ShowPieces(lostItem);
  }
}

void PreFailLostItemComponent::ShowVerdict(LossKind type) {
  const auto* verdict = std::ranges::find(Verdicts, type, [](const auto& row) { return row.type; });
  if (verdict == std::end(Verdicts)) return;
  _verdict->SetTerm(verdict->key);
  _verdict->SetStyle(verdict->isLoss ? "loss" : "noLoss");
  _image_X->SetActive(verdict->isLoss);
}

void PreFailLostItemComponent::ShowPieces(const PreFailManager::LostItem& lostItem) {
  std::size_t kinds = std::min(lostItem.Details.size(), _guildItems.size());
  const GuildItem& view = _guildItems[kinds - 1];
  view.ticket->SetActive(true);
  for (std::size_t i = 0; i < kinds; ++i) {
    view.image_Objectives[i]->SetSprite(ContentSprite(lostItem.Details[i].ItemKey));
    view.text_itemLostCount[i]->SetText(Times(lostItem.Details[i].Count));
  }
}

void PreFailLostItemComponent::ShowStreak(int tier) {
  auto config = PlayerEventManager::Get<HotStreakEventManager>()->CurrentEvent();
  if (!config || tier < 1) return;
  bool isHotCake = config->EventVariant == 0 && tier <= std::ssize(_sprites_HotCake);
  const auto& sprites = isHotCake ? _sprites_HotCake : _sprites_Bonanza;
  _image_Event->SetSprite(sprites[std::min<std::size_t>(tier, sprites.size()) - 1]);
  if (config->EventVariant == 1 && config->Tiers.size() >= hotStreakLayoutHolders.size())
    ShowFiveStages();
  else
    ShowThreeStages();
}

void PreFailLostItemComponent::ShowThreeStages() {
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  const std::vector<HotStreakTierBonus>& tiers = streak->CurrentEvent()->Tiers;
  int stages = std::min<int>(_hotstreak->ChildCount(), tiers.size());
  int stage = std::min(streak->CurrentTier(), stages) - 1;
  if (stage < 0) return;
  Ref<SceneObject> ticket = _hotstreak->Child(stage);
  ticket->SetActive(true);
  HotStreakEventManager::SetRewardStageImages(ticket->Child(0)->GetAllBelow<Image>(true),
                                              tiers[stage]);
}

Task<> PreFailLostItemComponent::ShowFiveStages() {
  constexpr float LayoutScale = 0.65f;
  Ref<PreFailLostItemComponent> self = this;
  Ref<HotStreakEventManager> streak = PlayerEventManager::Get<HotStreakEventManager>();
  int stage = std::min(streak->CurrentTier(), _hotstreak5Levels->ChildCount()) - 1;
  co_await HotStreakEventManager::SetRewardStageImages5Levels(*streak->CurrentEvent(),
                                                              hotStreakLayoutHolders, LayoutScale);
  if (!self) co_return;
  if (stage >= 0) _hotstreak5Levels->Child(stage)->SetActive(true);
}
