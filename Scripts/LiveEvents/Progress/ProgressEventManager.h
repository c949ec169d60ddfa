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

/// The progress event: rewards for won levels. Each is paid with the win that earns it, and only
/// shown later. A repeatable event starts again once its last reward has been shown.
class ProgressEventManager : public BaseEventManager<ProgressEventConfig> {
 public:
  ProgressEventManager();

  /// -1 without an event.
  int GetEventVariant() const { return CurrentEvent() ? CurrentEvent()->EventVariant : -1; }
  /// The reward for exactly the levels won until now, or empty.
  std::string GetRewardBundleId() const override;
  /// Returns the rewards that are paid but not shown, the latest first: a player who wins several
  /// levels in a row may have skipped some. Ends a full round.
  std::vector<RewardMap> CheckRewards();
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  /// None once the player has completed the event.
  MetaGameMode ActiveMode() const override;
  std::string AnalyticsContext() const override;

  // Screens, in the look of the current event.
  void InitEventPopup() const;
  Ref<AbstractCommand> InitEventPopupCommand(std::function<void()> onComplete,
                                             CommandQueue::CommandType type) const;
  /// Adds the track that counts the levels.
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
  /// Null if the player has joined no event.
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
  Ref<AbstractCommand> _rewardPopup;  // queued by the latest win with a reward
};
