#pragma once

#include <cstdint>
#include <string>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Fields.h"

struct AppEvent;
struct ExitBoardSceneEvent;
struct PlayerDataLoadedEvent;

/// Invites the player, once, to send the makers a text message. Pays unlimited lives when the
/// player returns from the messaging app, even if nothing was sent. `GameManager` owns it.
class TextMessageCrmManager : public Counted {
 public:
  /// The remote value "textCRMPopup".
  struct Config {
    int surfacingLevel = 0;
    std::int64_t unlimitedLivesRewardMs = 0;
    std::string textCrmPhoneNumber;
    RECORD(surfacingLevel, unlimitedLivesRewardMs, textCrmPhoneNumber)
  };

  static TextMessageCrmManager& Instance();

  TextMessageCrmManager();
  ~TextMessageCrmManager() override;

  void InitWithConfig(Config config) { _config = std::move(config); }

  bool IsFeatureEnabled() const;
  /// False while there is no number to write to.
  bool IsEligible() const;
  bool WasPopupShownOnce() const;
  bool RewardNotClaimed() const;

  void TryShowPopup();
  void ShowPopupWithCommand();
  void OnPopupShown();
  void TriggerAndPopulateMessageApp();
  void TryApplyReward();
  void ApplyReward();

 private:
  void OnExitBoardSceneEvent(const ExitBoardSceneEvent&) { TryShowPopup(); }
  void HandleAppEvent(const AppEvent& event);
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent&);

  Config _config;
  bool _appOpenEvent = false;  // the record has not been loaded since the game started or came back
};
