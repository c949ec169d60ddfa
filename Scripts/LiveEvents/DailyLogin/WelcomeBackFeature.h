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

/// A reward for players who were long away, measured from one visit of the map to the next. It is
/// offered at each start until it has been claimed. `GameManager` owns it.
class WelcomeBackFeature : public Counted {
 public:
  WelcomeBackFeature();

  /// The remote value "welcomeBack". Times are milliseconds.
  struct Config {
    int requiredLevel = 2;  ///< that the player has reached
    std::int64_t inactiveDurationMs = 518'400'000;
    std::int64_t inactiveCooldownMs = 1'814'400'000;  ///< after the last such reward
    RewardMap rewards;
    RECORD(requiredLevel, inactiveDurationMs, inactiveCooldownMs, AnItem(rewards))
  };

  bool IsAvailable() const;
  /// Of the player as he comes; measures how long he was away.
  bool IsEligible();
  /// The player is on the map.
  void Refresh();
  void ShowPopup();

 private:
  static std::optional<Config> CurrentConfig();
  void OnClaim();
  static void NoteVisit();
  /// Who has played on another device was not away.
  void OnRecordTakenOver(const RecordTakenOverEvent&) { NoteVisit(); }
  /// Forgets the popups that wait.
  void OnRestart(const ApplicationRestartEvent&) { _isOffered = false; }
  void OnAuthEvent(const AuthEvent& event);

  std::int64_t _inactiveDurationMs = 0;
  OwedPresent _present{"UnpaidWelcome"};
  bool _isOffered = false;
};
