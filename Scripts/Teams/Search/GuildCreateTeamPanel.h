#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Interface/Dropdown.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Search/TeamTextField.h"
#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Lists/ListRows.h"

class GuildTeamBadgeComponent;

/// The name, look and conditions of a new team, or of the one that the player leads. A leader can
/// also unblock users here.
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
  /// Tells the player what is wrong.
  bool CanConfirm();
  void Create();
  void Update();
  void Save(std::optional<std::vector<std::string>> blockedUsers);
  void OnAnswered(bool isDone, const char* error);

  Ref<TeamTextField> _name, _description;
  Ref<Text> _confirmText;
  Ref<Dropdown> _whoCanJoin, _requiredLevel, _languages;
  Ref<Text> _levelInForce;  // shown if the list lacks the level
  Ref<SceneObject> _exclusions, _blockedContainer;
  Ref<Text> _blockedTitle;  // tells how many, because they may be out of sight
  Ref<ToggleGroup> _symbols;
  Ref<ScrollView> _scrollView;

  bool _isEditMode = false;
  std::string _symbolId, _language;
  bool _requiresJoinApproval = false;
  int _minLevel = 0;
  std::vector<std::string> _unblocked;  // by the player, until the form is saved
  ListRows _blockedRows, _symbolRows;
  std::vector<Ref<GuildTeamBadgeComponent>> _badges;
  int _filled = 0;  // to ignore late look-ups of an earlier `Init`
};
