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
/// the bottom. A load pass compares the team service's records with what is shown, and adds and
/// removes only what has changed. Passes also run while another tab is open, and count what the
/// player has not seen. Nothing but entries may lie in its `content`.
class GuildChatListAddon : public ListAddon {
  FIELDS(ListAddon, _messagesContentGroup, _noChatText)

 public:
  /// True when there was anything new. False at once while another pass runs.
  Task<bool> LoadUnseenChatItems();
  void RefreshList() override { LoadUnseenChatItems(); }
  void ClearList() override;
  /// Shows the list as if it had just been opened.
  void ClearAndReloadAllChatItems();

  // What the player does is shown at once; the back end's copy takes its place later.

  /// A message on its way; the number is for `RemoveSentMessage`, should it be refused.
  int ShowSentMessage(const std::string& text);
  void RemoveSentMessage(int number);
  /// The player asks for lives.
  void RefreshCurrentPlayerLivesRequest();
  /// That was refused.
  void DestroyCurrentLivesRequest();

  int EntryCount() const { return static_cast<int>(_entries.size()); }

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  struct Entry {
    ChatUIItem item;
    Ref<GuildChatComponent> view;
    int sentNumber = 0;  // of what only this list knows yet
  };
  using Entries = std::vector<Entry>;

  Entries::iterator Find(const ChatUIItem& item);
  Entries::iterator FindSent(const ChatUIItem& item);
  Entries::iterator Remove(Entries::iterator entry);
  void FadeOut(const std::function<bool(const Entry&)>& leaves);
  /// What the records hold and this list could show.
  std::vector<ChatUIItem> WantedItems() const;
  bool IsHiddenForPlayer(const TeamChatMessageData& message) const;
  void RemoveOutdated(const std::vector<ChatUIItem>& wanted);
  bool UpdateCounts(const std::vector<ChatUIItem>& wanted);
  /// False when there is no view for it.
  Task<bool> Show(ChatUIItem item, bool expandIn, int sentNumber);
  /// Of what the back end does not know yet. Answers its number.
  int ShowCopy(const ChatUIItem& item, bool expandIn);
  void EndFirstShowing();
  void RefreshChatMessageCount();
  void NoteSeen();

  void OnTeamDataUpdated(const TeamDataUpdate&) { RefreshList(); }
  void ChatUpdateRequired(const GuildChatUpdatedEvent& event);
  void RemoveReportedItem(const GuildChatReportedEvent& event);

  Ref<CanvasGroup> _messagesContentGroup;
  Ref<SceneObject> _noChatText;
  Entries _entries;  // in their order on the screen
  std::vector<std::string> _locallyReportedMessages;
  int _sentCount = 0;
  std::set<int> _copiesOnTheirWay;  // whose views are being made; none comes if it is refused
  int _livesRequestCopy = 0;
  int _filling = 0;  // another number after each emptying
  bool _isRefreshingChat = false;
  bool _initialized = false;  // what comes now expands in
  bool _isShown = false;
};
