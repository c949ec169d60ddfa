#pragma once

#include <cstdint>
#include <optional>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Data/Record/OwedPresent.h"

struct AuthEvent;
struct ApplicationRestartEvent;
struct RecordTakenOverEvent;

/// A reward for players who were away for long, from one visit of the map to the next. Offered at
/// each start until it has been claimed. `GameManager` owns it.
class WelcomeBackFeature : public Counted {
 public:
  static WelcomeBackFeature& Instance();

  WelcomeBackFeature();

  /// The remote value "welcomeBack". Times are milliseconds.
  struct Config {
    int requiredLevel = 2;  ///< the player must have reached it
    std::int64_t inactiveDurationMs = 518'400'000;
    std::int64_t inactiveCooldownMs = 1'814'400'000;  ///< after the last such reward
    RewardMap rewards;
    RECORD(requiredLevel, inactiveDurationMs, inactiveCooldownMs, AnItem(rewards))
  };

  bool IsAvailable() const;
  /// Whether a reward is due. Also measures how long the player was away.
  bool IsEligible();
  /// Called when the player is on the map.
  void Refresh();
  void ShowPopup();

 private:
  static std::optional<Config> CurrentConfig();
  void OnClaim();
  static void NoteVisit();
  /// A player who played on another device was not away.
  void OnRecordTakenOver(const RecordTakenOverEvent&) { NoteVisit(); }
  /// A restart drops the queued popup.
  void OnRestart(const ApplicationRestartEvent&) { _isOffered = false; }
  void OnAuthEvent(const AuthEvent& event);

  std::int64_t _inactiveDurationMs = 0;
  OwedPresent _present{"UnpaidWelcome"};
  bool _isOffered = false;
};
