#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/AwaitedCall.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"

class AbstractCommand;
enum class LiveOpsEventSequenceType : int;

/// The configuration that both ladders share.
struct ILadderEventConfig : BaseEventConfig {
  std::string SceneName;      ///< replaces the map
  std::vector<int> LevelIds;  ///< from the first step up
  int MaxLives = 0;           ///< at the beginning; 0 for the player's usual number

  RECORD_OF(BaseEventConfig, SceneName, LevelIds, MaxLives)
};

/// What differs between the ladders, apart from rules.
struct LadderTraits {
  int layers;
  const char* texts;  ///< "Ladder", as in "Msg_Ladder_Event_Ended"
  bool staysEnded;    ///< the message of its end outlasts a transition
  void (*record)(const std::string& eventType, const std::string& eventId);
  const char *entered, *won;  ///< names of recorded events
};

/// What both ladders share: levels that are played one after the other, from a scene of their own,
/// with lives of their own. `PlayerEventLives.cpp` says what a lost level costs. Scenes, displays
/// and notices know a ladder only by this class.
class ILadderEventManager : public EventFamily {
 public:
  ILadderEventManager(const EventFamilyTraits& family, const LadderTraits& ladder)
      : EventFamily(family), _ladder(ladder) {}

  /// Both ladders; empty before `PlayerEventManager` exists.
  static std::vector<Ref<ILadderEventManager>> All();
  /// The ladder in whose scene or level the player is, or none.
  static Ref<ILadderEventManager> Current();
  bool IsOnScene() const;

  ::LiveOpsEventType LiveOpsEventType() const;
  /// The game's mode while the ladder's scene is shown.
  MetaGameMode Mode() const;
  /// `Mode` is set only on the ladder's scene.
  MetaGameMode ActiveMode() const override { return {}; }
  int AmountLayers() const { return _ladder.layers; }
  bool AllowOffline() const { return true; }
  /// Empty without an event.
  std::string SceneName() const;

  /// The level to play next, or the last one if all are won; 0 without an event.
  int GetCurrentEventLevel() const override;
  /// That level's step, from 1; 0 without an event.
  int GetLevelDisplayNumber() const { return GetLevelDisplayNumber(GetCurrentEventLevel()); }
  /// 0 if the level is not on the ladder.
  int GetLevelDisplayNumber(int levelId) const;
  int GetMaxEventLives() const;

  std::shared_ptr<BaseEventCardData> GetCardInfo() const override;
  void OpenLadderEventEndedPopup(std::function<void(bool)> callback) const;
  /// Presents the ladder to players who cannot join yet.
  virtual void ShowPreviewPopup() const = 0;

  /// Plays the opening on the ladder's scene, once in each event.
  void TryPlayStartSequence();
  virtual void EnterScene(std::function<void()> onEntered = {}) const;
  void LeaveScene(std::function<void()> onLeft = {}) const;

  using EventFamily::RaiseEventUpdate;

 protected:
  /// The player's data of an event that has begun. Each sync replaces it.
  PlayerEventData& State() const;

  /// Adds the lives that have come back while the player was away.
  virtual void ReplayLivesClock() const = 0;
  /// Tells the player once that an event has begun.
  virtual void Introduce() = 0;
  /// Queues the scene that presents the ladder. Players see it once, not in each event; until then,
  /// each event queues it again.
  void PlayIntroSequence(std::function<void()> onSeen = {});
  /// Queues a popup that introduces the event, unless one is queued or open. Closing it ends the
  /// introduction.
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
