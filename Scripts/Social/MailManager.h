#pragma once

#include <set>
#include <string>
#include <vector>

#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Data/Client/ReplyOrder.h"
#include "Scripts/Social/Mail/ClaimsUnderWay.h"
#include "Scripts/Social/Mail/InboxItem.h"

struct AppEvent;
struct ApplicationRestartEvent;
struct AuthEvent;
struct DataSyncCompleteEvent;
struct EconomyDataLoadedEvent;
struct NetworkStatusChangedEvent;
struct RecordTakenOverEvent;
struct SocialEvent;
struct TransactionResult;

/// The player's inbox: mail from the back end, lives from the social network, and a gift. Some mail
/// never appears there: see `ConsumedMail`. `GameManager` owns this manager.
class MailManager : public Counted {
 public:
  using OnResult = Completion<bool>;
  /// Names paid mail in the player's ledger.
  static constexpr const char* Paid = "Mail";

  static MailManager& Instance();

  MailManager();

  /// In the order in which it is shown.
  std::vector<SharedInboxItem> Mail;

  /// The callback gets whether the mail has come.
  void FetchMail(OnResult callback = {});
  /// Lets the makers' presents be queued again, after the command queue has dropped them.
  void ForgetQueuedPresents() { _processedMessagesForCommandPurposes.clear(); }

  // Claiming (Mail/InboxClaims.cpp).

  /// Takes an item's contents, but only lives for which there is room. The item may be gone from
  /// the list.
  void ConsumeItem(const SharedInboxItem& item, OnResult onResult = {});
  /// While true, `Mail` may contain items that the player has taken. Some of them may stay.
  bool IsClaiming() const { return _claims > 0; }
  /// How many items have lives for which the player has room.
  int GetInboxLivesCount() const;
  /// The first such item. Null if lives are unlimited.
  SharedInboxItem GetAvailableMailWithLives() const;
  bool CanClaimLivesFromInboxItem(const InboxItem& item) const;

  // What mail contains (Mail/MailRewards.cpp). `source` is for analytics.

  static void TryApplyBackendMailPayload(const Value& payload, const std::string& source);
  static void TryApplyLifeReward(const Value& payload);
  static void TryApplyBundleReward(const Value& payload);
  static void TryApplyRewardMap(const Value& payload, const std::string& source, bool silent);
  static void ApplyRewardMap(const RewardMap& rewardMap, const std::string& source, bool silent);

 private:
  using Messages = std::vector<InGameMessage>;

  /// Whether the catalogue lacks the mail's bundle or an item in it: it may be an old one, or the
  /// bundle was renamed. The mail then waits, because the player would get nothing.
  static bool ExceedsCatalogue(const InGameMessage& mail);

  static std::vector<std::string> IdsOf(const Messages& messages);

  void FetchBackendMail(OnResult callback);
  static Messages MessagesIn(const ValueMap& reply);
  /// Claims again what is no longer listed though no reply came: this device may have got it.
  void ClaimUnanswered(const Messages& listed);
  /// Returns how many messages are left after `TakeConsumedMail`.
  int OnBackendMailReceived(const ValueMap& reply, OnResult callback);
  void CompletePendingClaims(const DataSyncCompleteEvent& event);
  void OnGameRestarted(const ApplicationRestartEvent&);
  void OnCatalogueLoaded(const EconomyDataLoadedEvent&);
  void OnRecordTakenOver(const RecordTakenOverEvent& event);
  void OnAuthEvent(const AuthEvent& event);
  void OnAppEvent(const AppEvent& event);
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  /// On the map, fetches what came while the game was away or offline. Elsewhere, the return to the
  /// map does so.
  void FetchMissedMail();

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
  void Claim(const Messages& mails, OnResult onResult);
  /// `isNews` tells whether no newer list of mail has come.
  void OnClaimMessagesResponse(const TransactionResult& result, bool isNews, const Messages& mails,
                               OnResult onResult);
  /// False if the mail has to be claimed again: the payment could not be saved, or the catalogue no
  /// longer has what the mail brings.
  static bool Pay(const Messages& mails);
  void ConsumeFacebookItem(const SharedInboxItem& item, OnResult onResult);
  void ConsumePreRegItem(OnResult onResult);
  void ShowPreRegGift(OnResult onResult);

  void TakeConsumedMail(Messages& messages);

  ReplyOrder _lists;                 // also those that come with the reply to a claim
  bool _isCatalogueAwaited = false;  // by mail that is not in the list
  int _claims = 0;                   // the player's claims without a reply
  int _livesUnderWay = 0;            // lives in these claims
  ClaimsUnderWay<InGameMessage> _claimsUnderWay{"MailClaimsUnderWay"};
  std::set<std::string> _processedMessagesForCommandPurposes;
};
