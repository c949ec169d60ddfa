#pragma once

#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Framework/AwaitedCall.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventConfig.h"

class ProgressEventComponent;
class SceneObject;
struct PlayerEventData;

/// The player has been shown a reward of the progress event.
struct RewardsCheckedEvent : GameEvent {};

/// Rewards for a number of won levels. Each is paid with the win that earns it; what is shown later
/// pays nothing. A repeatable event begins anew once its last reward has been shown.
class ProgressEventManager : public BaseEventManager<ProgressEventConfig> {
 public:
  ProgressEventManager();

  /// -1 without an event.
  int GetEventVariant() const { return CurrentEvent() ? CurrentEvent()->EventVariant : -1; }
  /// That of the number of levels that the player has won now.
  std::string GetRewardBundleId() const override;
  /// Hands over all that has been paid and that the player has not been shown, the latest first:
  /// who wins several levels in a row passes some. With that, a full round is over.
  std::vector<RewardMap> CheckRewards();
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  /// None once the player has done it.
  MetaGameMode ActiveMode() const override;
  std::string AnalyticsContext() const override;

  // What the player sees of it, in the look of the current event.
  void InitEventPopup() const;
  Ref<AbstractCommand> InitEventPopupCommand(std::function<void()> onComplete,
                                             CommandQueue::CommandType type) const;
  /// Adds the track on which the levels are counted.
  void InitEventComponent(const Ref<SceneObject>& anchor,
                          std::function<void(Ref<ProgressEventComponent>)> callback) const;
  void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const override;

 protected:
  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventActive() override;
  void OnEventComplete() override;

 private:
  bool IsRepeatableLook() const { return GetEventVariant() == 1; }
  /// None without an event, or before the player has joined it.
  PlayerEventData* Saved() const;
  const ProgressEventReward* CurrentReward() const;
  bool IsRoundFull() const;
  void BeginNextRound();
  void Introduce();
  void PlayIntroSequence();
  void RewardsCheckedResponse(const RewardsCheckedEvent& event);
  void WithdrawRewardPopup();

  bool _beginsAnewOnceShown = false;
  AwaitedCall _invitation, _story;
  Ref<AbstractCommand> _rewardPopup;  // queued by the latest win that has paid something
};
