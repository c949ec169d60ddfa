#pragma once

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Popup/GuildPanel.h"

class GuildMemberListItemComponent;
class GuildMyTeamListAddon;
class ScrollView;
struct TeamDataUpdate;

/// The player's team: its name and members, and buttons to see more and to invite others.
class GuildMyTeamPanel : public GuildPanel {
  FIELDS(GuildPanel, _list, _scrollView, _symbol, _teamName, _inviteButton)
  METHODS(OnInfoButton, OnInviteButton)

 public:
  void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) override;
  void OnInfoButton();
  void OnInviteButton();
  Ref<GuildMemberListItemComponent> GetLocalUserEntry() const;
  /// Scrolls until the player's own row is in view.
  void ScrollToBottom();
  Ref<SceneObject> FindForTutorial(const std::string& part) override;

 protected:
  void OnActivated() override;

 private:
  void OnTeamDataUpdate(const TeamDataUpdate& event) { ShowTeam(); }
  void ShowTeam();

  Ref<GuildMyTeamListAddon> _list;
  Ref<ScrollView> _scrollView;
  Ref<Image> _symbol;
  Ref<Text> _teamName;
  Ref<SceneObject> _inviteButton;
};
