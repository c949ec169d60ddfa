#pragma once

#include <set>
#include <string>
#include <vector>

#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Social/Mail/ClaimsUnderWay.h"
#include "Scripts/Social/Mail/InboxItem.h"

struct AppEvent;
struct ApplicationRestartEvent;
struct AuthEvent;
struct DataSyncCompleteEvent;
struct EconomyDataLoadedEvent;
struct RecordTakenOverEvent;
struct SocialEvent;
struct TransactionResult;

/// The player's inbox: mail that the back end keeps, lives from the social network, and a gift. The
/// application root owns it. What live events and the makers send is paid as soon as it comes, and
/// never lies there; the parts that do so, and those that claim, lie in `Mail/`.
class MailManager : public Counted {
 public:
  using OnResult = Completion<bool>;
  /// Mail that has been paid, as the player's record knows it.
  static constexpr const char* Paid = "Mail";

  MailManager();

  /// In the order in which it is shown.
  std::vector<SharedInboxItem> Mail;

  /// Whether the mail has come.
  void FetchMail(OnResult callback = {});

  // Claiming (Mail/InboxClaims.cpp).

  /// Lives only as far as the player lacks them. Also for an item that is no longer in the list.
  void ConsumeItem(const SharedInboxItem& item, OnResult onResult = {});
  /// What the player has taken may still lie in the list, and may stay there.
  bool IsClaiming() const { return _claims > 0; }
  /// How many items have lives that the player lacks.
  int GetInboxLivesCount() const;
  /// The first of them; null while his lives are unlimited.
  SharedInboxItem GetAvailableMailWithLives() const;
  bool CanClaimLivesFromInboxItem(const InboxItem& item) const;

  // What mail brings (Mail/MailRewards.cpp). `source` is for analytics.

  static void TryApplyBackendMailPayload(const Value& payload, const std::string& source);
  static void TryApplyLifeReward(const Value& payload);
  static void TryApplyBundleReward(const Value& payload);
  static void TryApplyRewardMap(const Value& payload, const std::string& source, bool silent);
  static void ApplyRewardMap(const RewardMap& rewardMap, const std::string& source, bool silent);

 private:
  using Messages = std::vector<InGameMessage>;

  /// The makers may have renamed its bundle, or this device an old catalogue: who took it now would
  /// get nothing, so it waits.
  static bool LacksItsBundle(const InGameMessage& mail);

  static std::vector<std::string> IdsOf(const Messages& messages);

  void FetchBackendMail(OnResult callback);
  static Messages MessagesIn(const ValueMap& reply);
  /// Of claims whose answer was lost: what is not listed any more was given to the player.
  void PayUnanswered(const Messages& listed);
  /// Answers how many messages the consumers have left.
  int OnBackendMailReceived(const ValueMap& reply, OnResult callback);
  void CompletePendingClaims(const DataSyncCompleteEvent& event);
  void OnGameRestarted(const ApplicationRestartEvent&);
  void OnCatalogueLoaded(const EconomyDataLoadedEvent&);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);
  void OnAuthEvent(const AuthEvent& event);
  void OnAppEvent(const AppEvent& event);

  // The list (Mail/InboxList.cpp).
  void CreateInboxItems(Messages messages);
  void OnRequestsLoaded(const SocialEvent& event);
  void UpdateFacebookMail();
  void TryCreatePreRegMail();
  void RemoveItems(InboxItem::MessageType type);
  void SortMailByType();
  void UpdateHudIcon() const;

  template <class Message>
  OnResult LimitLives(std::vector<Message>& messages, OnResult onResult);
  void ConsumeBackendMail(const SharedInboxItem& item, OnResult onResult);
  void OnClaimMessagesResponse(const TransactionResult& result, const Messages& mails,
                               OnResult onResult);
  /// False when that could not be saved.
  static bool Pay(const Messages& mails);
  void ConsumeFacebookItem(const SharedInboxItem& item, OnResult onResult);
  void ConsumePreRegItem(OnResult onResult);
  void ShowPreRegGift(OnResult onResult);

  void TakeConsumedMail(Messages& messages);

  bool _isCatalogueAwaited = false;  // by mail that is not in the list
  int _claims = 0;                   // of the player, without an answer so far
  int _livesUnderWay = 0;            // those that they ask for
  ClaimsUnderWay<InGameMessage> _claimsUnderWay{"MailClaimsUnderWay"};
  std::set<std::string> _processedMessagesForCommandPurposes;
};
