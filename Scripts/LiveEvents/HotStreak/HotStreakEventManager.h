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

/// The hot streak: levels won in a row bring help for the next one. A level takes the player's
/// tiers when it starts, so that leaving it is always a loss. A win gives them back, and one more.
class HotStreakEventManager : public BaseEventManager<HotStreakEventConfig> {
 public:
  HotStreakEventManager();

  /// In a level, the tier with which it began.
  int CurrentTier() const;
  /// The tier before the last level began.
  int PreviousTier() const { return _previousTier; }
  void SetPreviousTier(int tier) { _previousTier = tier; }
  /// Whether the popup has shown how the current tier opened.
  bool CurrentTierAnimationPlayed() const { return _currentTierAnimationPlayed; }

  /// The help for the next level; none without a tier.
  std::optional<HotStreakTierBonus> GetHotStreakTierBonus() const;
  RewardMap GetItemsLost() const override;
  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  bool IsShown() const override;
  std::string AnalyticsContext() const override;

  // Screens, in the look of the current event.
  void InitEventPopup() const;
  void InitEventInfo(const Ref<SceneObject>& anchor, InfoEventHandler* handler) const override;
  /// Adds a track that shows the last step.
  void InitEventComponent(const Ref<SceneObject>& anchor,
                          std::function<void(Ref<HotStreakTrack>)> callback) const;

  /// Shows the boosters of a tier, repeated to fill all images. Without boosters, hides the images.
  static void SetRewardStageImages(const std::vector<Ref<Image>>& images, HotStreakTierBonus bonus);
  /// Shows the first tiers, one in each row. Too few tiers leave the rows as they are.
  static void SetRewardRows(const std::vector<std::vector<Ref<Image>>>& rows,
                            const HotStreakEventConfig& event);
  /// Fills each holder with what its tier gives. Ends when all are there.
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
  /// Null if the player has joined no event.
  PlayerEventData* Saved() const;
  void ApplyTierLoss();
  void Introduce();
  Owner<AbstractCommand> MakePopupCommand() const;
  void OnLevelEvent(const LevelEvent& event);
  void OnTierOpened(const HotStreakTierOpenAnimationUpdateEvent& event);

  int _previousTier = 0;
  std::string _streakId;  // the event of `_previousTier`
  bool _currentTierAnimationPlayed = false;
  AwaitedCall _introduction;
};
