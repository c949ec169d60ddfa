#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Dropdown.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Search/TeamTextField.h"
#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Lists/ListRows.h"

class GuildTeamBadgeComponent;

/// What a team is called, how it looks and whom it takes: for a new one, or for that which the
/// player leads, whose blocked players he may then let in again.
class GuildCreateTeamPanel : public ComponentController {
  FIELDS(ComponentController, _name, _description, _confirmText, _whoCanJoin, _requiredLevel,
         _levelInForce, _languages, _exclusions, _blockedTitle, _blockedContainer, _symbols,
         _scrollView)
  METHODS(OnWhoCanJoinChanged, OnRequiredLevelChanged, OnLanguageChanged, OnConfirm)

 public:
  using ComponentController::Init;
  void Init(bool isEditMode);
  void OnWhoCanJoinChanged(int position) { _requiresJoinApproval = position == 1; }
  void OnRequiredLevelChanged(int position);
  void OnLanguageChanged(int position);
  void OnConfirm();

 protected:
  void OnActivated() override;

 private:
  void FillDropdowns();
  void FillValues();
  void ShowValues();
  void ShowSymbols();
  void ShowBlockedUsers();
  void OnBlockedUserComponentClicked(const std::string& userId);
  /// Tells the player why not.
  bool CanConfirm();
  void Create();
  void Update();
  void OnAnswered(bool isDone, const char* error);

  Ref<TeamTextField> _name, _description;
  Ref<Text> _confirmText;
  Ref<Dropdown> _whoCanJoin, _requiredLevel, _languages;
  Ref<Text> _levelInForce;  // stands there while the list does not have it
  Ref<SceneObject> _exclusions, _blockedContainer;
  Ref<Text> _blockedTitle;  // says how many: they may be out of sight
  Ref<ToggleGroup> _symbols;
  Ref<ScrollView> _scrollView;

  bool _isEditMode = false;
  std::string _symbolId, _language;
  bool _requiresJoinApproval = false;
  int _minLevel = 0;
  std::vector<std::string> _blockedUsers;
  ListRows _blockedRows, _symbolRows;
  std::vector<Ref<GuildTeamBadgeComponent>> _badges;
  int _filled = 0;  // look-ups of an earlier time come too late
};
