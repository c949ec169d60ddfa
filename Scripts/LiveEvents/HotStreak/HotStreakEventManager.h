#pragma once

#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"
#include "Scripts/LiveEvents/Framework/AwaitedCall.h"
#include "Scripts/LiveEvents/Framework/BaseEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventConfig.h"

class HotStreakTrack;
class Image;
class AbstractCommand;
struct HotStreakTierOpenAnimationUpdateEvent;
struct LevelEvent;
struct PlayerEventData;

/// Levels won in a row bring help for the next one. A level takes the player's tiers when it
/// starts, so that leaving it in any way is a loss; winning gives them back, and one more.
class HotStreakEventManager : public BaseEventManager<HotStreakEventConfig> {
 public:
  HotStreakEventManager();

  /// In a level, that with which it was begun.
  int CurrentTier() const;
  /// Held before the last level took its toll.
  int PreviousTier() const { return _previousTier; }
  void SetPreviousTier(int tier) { _previousTier = tier; }
  /// The popup has shown how the current tier opened.
  bool CurrentTierAnimationPlayed() const { return _currentTierAnimationPlayed; }

  /// For the next level; none without a tier.
  std::optional<HotStreakTierBonus> GetHotStreakTierBonus() const;
  RewardMap GetItemsLost() const override;
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  bool IsShown() const override;
  std::string AnalyticsContext() const override;

  // What the player sees of it, in the look of the current event.
  void InitEventPopup() const;
  void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const override;
  /// Adds a track that shows the last step.
  void InitEventComponent(const Ref<SceneObject>& anchor,
                          std::function<void(Ref<HotStreakTrack>)> callback) const;

  /// The boosters of a tier, repeated as often as there are images; none leave them empty.
  static void SetRewardStageImages(const std::vector<Ref<Image>>& images, HotStreakTierBonus bonus);
  /// The same for the first tiers, one row each. Too few tiers leave the rows as they are.
  static void SetRewardRows(const std::vector<std::vector<Ref<Image>>>& rows,
                            const HotStreakEventConfig& event);
  /// Gives each holder a row with what its tier gives, and ends when all are there.
  static Task<> SetRewardStageImages5Levels(HotStreakEventConfig config,
                                            std::vector<Ref<SceneObject>> holders,
                                            float customScale);

 protected:
  void CheckConfig(ContentCheck& check, const BaseEventConfig& event,
                   const Value& written) const override;
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventActive() override;
  void OnEventExpired() override;

 private:
  bool HasFiveLevels() const { return CurrentEvent() && CurrentEvent()->EventVariant == 1; }
  /// None without an event, or before the player has joined it.
  PlayerEventData* Saved() const;
  void ApplyTierLoss();
  void Introduce();
  Owner<AbstractCommand> MakePopupCommand() const;
  void OnLevelEvent(const LevelEvent& event);
  void OnTierOpened(const HotStreakTierOpenAnimationUpdateEvent& event);

  int _previousTier = 0;
  std::string _streakId;  // of that tier
  bool _currentTierAnimationPlayed = false;
  AwaitedCall _introduction;
};
