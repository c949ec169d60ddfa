#include "Scripts/LiveEvents/DailyLogin/CalendarTicket.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Items/Items.h"

REGISTER(CalendarTicket)
REGISTER(CalendarTicketComponent)
REGISTER(CalendarTicketSmallComponent)

void CalendarTicket::ShowDay(int ticketDay, int today, const RewardMap& rewards) {
  _dayText->SetText(Localize("Day_Number", ticketDay + 1));
  if (ticketDay == today) {
    StandOut();
    ShowToday(rewards);
  } else if (ticketDay < today) {
    _ticketOverlay->Object()->SetActive(false);
    _pastMark->SetActive(true);
    _rewardImage->SetMaterial(_monotoneImageMat.Get());
    _countText->SetStyle(_monotoneTextMat);
    GetSingleReward(rewards);
  }
}

void CalendarTicket::StandOut() { _ticketOverlay->SetSprite(_todayTicketSprite); }

void CalendarTicket::GetSingleReward(const RewardMap& rewards) {
  for (const auto& [itemId, amount] : rewards) {
    Items::ShowIcon(_rewardImage, itemId);
    _countText->SetText(Items::AmountText(itemId, amount, Items::Duration::ShortMinutes));
  }
  _rewardImage->Object()->SetActive(!rewards.empty());
  _countText->Object()->SetActive(!rewards.empty());
}

void CalendarTicket::PlayReward() {
  _animator->SetEnabled(true);
  _animator->SetTrigger("Reward");
  AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
      AudioIdentifier::CALENDAR_REWARD);
}

void CalendarTicket::CleanParticles() {
  for (const Ref<Particles>& particles : _particles) particles->Stop(true);
}

// Seven days.

void CalendarTicketComponent::Init(int ticketDay, int today, const RewardMap& rewardMap,
                                   std::function<void()> callback) {
  ShowDay(ticketDay, today, rewardMap);
  ComponentController::Init();
  callback();
}

void CalendarTicketComponent::ShowToday(const RewardMap& rewards) {
  if (!_itemDisplay) return CalendarTicket::ShowToday(rewards);
  _itemDisplay->Object()->SetActive(true);
  _itemDisplay->Init(rewards, true);
}

bool CalendarTicketComponent::TweenItemDisplay(const Ref<SceneObject>& parent,
                                               std::function<void()> onComplete) {
  if (_itemDisplay) _itemDisplay->TweenItems(parent, std::move(onComplete));
  return static_cast<bool>(_itemDisplay);
}

// Thirty days.

void CalendarTicketSmallComponent::Init(int ticketDay, int today, const RewardMap& rewardMap,
                                        int specialPresentIdx, std::function<void()> callback) {
  _specialPresentIdx = specialPresentIdx;
  _rewardMap = rewardMap;
  _callback = std::move(callback);
  ShowDay(ticketDay, today, rewardMap);
  if (specialPresentIdx != NoPresent && ticketDay >= today) {
    StandOut();
    _presentImage->SetSprite(_specialPresents[specialPresentIdx]);
    _presentImage->Object()->SetActive(true);
  }
  ComponentController::Init();
}

void CalendarTicketSmallComponent::ShowToday(const RewardMap& rewards) {
  _highlight->SetActive(true);
  if (_specialPresentIdx == NoPresent) CalendarTicket::ShowToday(rewards);
}

void CalendarTicketSmallComponent::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Idle") StartRoutine(&CalendarTicketSmallComponent::CallBackAfterDelay);
}

/// Leaves a moment to look at a present.
Task<> CalendarTicketSmallComponent::CallBackAfterDelay() {
  if (_specialPresentIdx != NoPresent) co_await Seconds(_reweardPopupDelay);
  if (auto callback = _callback) callback();
}

void CalendarTicketSmallComponent::OpenRewardPopup() const {
  ShowReward(_rewardMap, {.occasion = {.type = RewardType::Daily}});
}
