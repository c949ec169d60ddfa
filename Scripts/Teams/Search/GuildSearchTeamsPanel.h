#pragma once

#include "Scripts/Teams/Search/TeamTextField.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// Shows teams that suit the player, and finds others by name.
class GuildSearchTeamsPanel : public ComponentController {
  FIELDS(ComponentController, _searchField, _spinner, _searchBar)
  METHODS(OnSearchPressed)

 public:
  void OnSearchPressed();
  /// For tutorials.
  const Ref<SceneObject>& SearchBar() const { return _searchBar; }

 protected:
  /// Begins with suggested teams.
  void OnStarted() override;

 private:
  void Search();
  void OnTeamSearchResponse(bool isAnswered);

  Ref<TeamTextField> _searchField;
  Ref<SceneObject> _spinner, _searchBar;
};
