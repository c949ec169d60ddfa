#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Social/Mail/InGameMessage.h"

struct AuthEvent;
struct DataSyncCompleteEvent;

/// One row of the inbox.
struct InboxItem {
  int Lives = 0;
};

struct MailUpdatedEvent : GameEvent {};
/// The map's display lights its badge for new mail.
struct NewMailHUDEvent : GameEvent {
  bool Enable = false;
};

/// The player's mail. The application root owns it. What a league has brought is paid as soon as it
/// arrives, and the league shows it; the inbox has only what tests and tools deliver.
class MailManager : public Counted {
 public:
  /// Whether the mail has come.
  using OnFetched = std::function<void(bool)>;

  MailManager();

  void FetchMail(const OnFetched& callback = {});

  // The inbox.

  /// The first row whose lives fit into those that the player lacks.
  std::optional<InboxItem> GetAvailableMailWithLives() const;
  int GetInboxLivesCount() const { return GetAvailableMailWithLives() ? 1 : 0; }
  void ConsumeItem(const InboxItem& item, const std::function<void(bool)>& onResult);
  void Deliver(InboxItem item);

  // What mail brings (Mail/MailRewards.cpp). `source` is for analytics.

  static void TryApplyBackendMailPayload(const Value& payload, const std::string& source);
  static void TryApplyLifeReward(const Value& payload);
  static void TryApplyBundleReward(const Value& payload);
  static void TryApplyRewardMap(const Value& payload, const std::string& source, bool silent);
  static void ApplyRewardMap(const RewardMap& rewardMap, const std::string& source, bool silent);

 private:
  using Messages = std::vector<InGameMessage>;

  void FetchBackendMail(const OnFetched& callback);
  void OnBackendMailReceived(Messages messages, const OnFetched& callback);
  void CompletePendingClaims(const DataSyncCompleteEvent& event);
  void OnAuthEvent(const AuthEvent& event);

  // Mail that is taken in at once (Mail/LeagueMail.cpp).
  static void TryConsumeCupcakeLeagueMessage(Messages& messages);
  static void TryConsumeSinglePlayerLeagueEventReward(Messages& messages);
  static void TryConsumeInfiniteStreakLeagueEventReward(Messages& messages);

  std::optional<InboxItem> _mail;
};
