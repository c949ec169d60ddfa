#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/AwaitedCall.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"

class AbstractCommand;
enum class LiveOpsEventSequenceType : int;

/// What the events of both ladders say.
struct ILadderEventConfig : BaseEventConfig {
  std::string SceneName;      ///< takes the map's place
  std::vector<int> LevelIds;  ///< the first step first
  int MaxLives = 0;           ///< at the beginning; 0 for as many as the player has elsewhere

  RECORD_OF(BaseEventConfig, SceneName, LevelIds, MaxLives)
};

/// What tells the ladders from each other before any rule.
struct LadderTraits {
  int layers;
  const char* texts;  ///< "Ladder", as in "Msg_Ladder_Event_Ended"
  bool staysEnded;    ///< the message of its end outlasts a transition
  void (*record)(const std::string& eventType, const std::string& eventId);
  const char *entered, *won;  ///< what it records
};

/// What both ladders are: levels of their own, one after the other, on a scene of their own, for
/// which the player pays with lives of their own. What a lost level costs, `PlayerEventLives.cpp`
/// says. Scenes, displays and notices know a ladder only as this.
class ILadderEventManager : public EventFamily {
 public:
  ILadderEventManager(const EventFamilyTraits& family, const LadderTraits& ladder)
      : EventFamily(family), _ladder(ladder) {}

  /// Both of them; none before the events' hub exists.
  static std::vector<Ref<ILadderEventManager>> All();
  /// The one in whose scene the player is, also while he plays one of its levels; none elsewhere.
  static Ref<ILadderEventManager> Current();
  bool IsOnScene() const;

  ::LiveOpsEventType LiveOpsEventType() const;
  /// The mode in which the game is while its scene is shown.
  MetaGameMode Mode() const;
  /// Elsewhere it sets none.
  MetaGameMode ActiveMode() const override { return {}; }
  int AmountLayers() const { return _ladder.layers; }
  bool AllowOffline() const { return true; }
  /// Empty without an event.
  std::string SceneName() const;

  /// The level to play next, and the last one when all are won; 0 without an event.
  int GetCurrentEventLevel() const override;
  /// Its step, from 1; 0 without an event.
  int GetLevelDisplayNumber() const { return GetLevelDisplayNumber(GetCurrentEventLevel()); }
  /// 0 for a level that is not on the ladder.
  int GetLevelDisplayNumber(int levelId) const;
  int GetMaxEventLives() const;

  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  void OpenLadderEventEndedPopup(std::function<void(bool)> callback) const;
  /// Tells, before the player can take part, what there will be.
  virtual void ShowPreviewPopup() const = 0;

  /// Plays the opening on its scene, once in each event.
  void TryPlayStartSequence();
  void EnterScene(std::function<void()> onEntered = {}) const;
  void LeaveScene(std::function<void()> onLeft = {}) const;

  using EventFamily::RaiseEventUpdate;

 protected:
  /// Of an event that has begun for the player. Each sync replaces it.
  PlayerEventData& State() const;

  /// Catches up with the lives that have come back while the player was away.
  virtual void ReplayLivesClock() const = 0;
  /// Tells the player once that an event has begun.
  virtual void Introduce() = 0;
  /// The scene that presents the ladder: a player sees it once in all events. Until he has, it is
  /// queued anew whenever an event begins.
  void PlayIntroSequence(std::function<void()> onSeen = {});
  /// Queues a popup in its place, unless it waits or is open. Closed, the event is introduced.
  void QueueIntroduction(Owner<AbstractCommand> popup);
  void PlaySequence(LiveOpsEventSequenceType sequence) const;
  void Record(const char* eventType) const;

  bool IsEventComplete(const EventConfig& event) const override;
  void OnEventLevelComplete(int levelId, int movesRemaining) override;
  void OnEventActive() override;
  void OnEventComplete() override;
  void OnEventExpired() override;

  static constexpr const char *INTRO = "Intro", *START = "Start";  // tutorials of an event

 private:
  const ILadderEventConfig* Config() const;
  void TryInitMaxEventLives();
  Task<> EndForPlayer();
  std::function<void(bool)> WayOutOfEndedEvent();

  LadderTraits _ladder;
  Ref<AbstractCommand> _introduction;
  AwaitedCall _story;
};
