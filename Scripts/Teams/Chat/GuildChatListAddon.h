#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Scripts/Teams/Chat/ChatUIItem.h"
#include "Scripts/UI/Lists/ListAddon.h"

class GuildChatComponent;
struct GuildChatReportedEvent;
struct GuildChatUpdatedEvent;
struct TeamDataUpdate;

/// The chat's list: messages, open requests for lives and players who ask to join, the newest at
/// the bottom. A load pass compares the team service's records with the list, and only adds and
/// removes what has changed. Passes also run while another tab is open, to count what the player
/// has not seen. `content` must hold nothing but entries.
class GuildChatListAddon : public ListAddon {
  FIELDS(ListAddon, _messagesContentGroup, _noChatText)

 public:
  /// True if anything was new. False at once while another pass runs.
  Task<bool> LoadUnseenChatItems();
  void RefreshList() override { LoadUnseenChatItems(); }
  void ClearList() override;
  /// Shows the list as if it had just been opened.
  void ClearAndReloadAllChatItems();

  // The player's own entries are shown at once. The back end's copies replace them later.

  /// Returns the number for `RemoveSentMessage`, in case the message is refused.
  int ShowSentMessage(const std::string& text);
  void RemoveSentMessage(int number);
  /// Shows the player's request for lives.
  void RefreshCurrentPlayerLivesRequest();
  /// Removes the player's request for lives after it was refused.
  void DestroyCurrentLivesRequest();

  int EntryCount() const { return static_cast<int>(_entries.size()); }

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  struct Entry {
    ChatUIItem item;
    Ref<GuildChatComponent> view;
    int sentNumber = 0;  // not 0 while only this list knows the entry
  };
  using Entries = std::vector<Entry>;

  Entries::iterator Find(const ChatUIItem& item);
  Entries::iterator FindSent(const ChatUIItem& item);
  Entries::iterator Remove(Entries::iterator entry);
  void FadeOut(const std::function<bool(const Entry&)>& leaves);
  /// What the records hold and the list can show.
  std::vector<ChatUIItem> WantedItems() const;
  bool IsHiddenForPlayer(const TeamChatMessageData& message) const;
  void RemoveOutdated(const std::vector<ChatUIItem>& wanted);
  bool UpdateCounts(const std::vector<ChatUIItem>& wanted);
  /// False if the entry was not shown.
  Task<bool> Show(ChatUIItem item, bool expandIn, int sentNumber);
  /// Shows what the back end does not know yet. Returns its number.
  int ShowCopy(const ChatUIItem& item, bool expandIn);
  void EndFirstShowing();
  void RefreshChatMessageCount();
  void NoteSeen();

  void OnTeamDataUpdated(const TeamDataUpdate&) { RefreshList(); }
  void ChatUpdateRequired(const GuildChatUpdatedEvent& event);
  void RemoveReportedItem(const GuildChatReportedEvent& event);

  Ref<CanvasGroup> _messagesContentGroup;
  Ref<SceneObject> _noChatText;
  Entries _entries;  // in the order on the screen
  std::vector<std::string> _locallyReportedMessages;
  int _sentCount = 0;
  std::set<int> _copiesOnTheirWay;  // copies whose views are being made, unless refused
  int _livesRequestCopy = 0;
  int _filling = 0;  // changes whenever the list is emptied
  bool _isRefreshingChat = false;
  bool _initialized = false;  // new entries expand in
  bool _isShown = false;
};
