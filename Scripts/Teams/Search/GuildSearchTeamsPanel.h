#pragma once

#include "Scripts/Teams/Search/TeamTextField.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// Shows teams that suit the player, and looks for others by their name.
class GuildSearchTeamsPanel : public ComponentController {
  FIELDS(ComponentController, _searchField, _spinner, _searchBar)
  METHODS(OnSearchPressed)

 public:
  void OnSearchPressed();
  /// Tutorials point at it.
  const Ref<SceneObject>& SearchBar() const { return _searchBar; }

 protected:
  /// First with teams that the game suggests.
  void OnStarted() override;

 private:
  void Search();
  void OnTeamSearchResponse(bool isAnswered);

  Ref<TeamTextField> _searchField;
  Ref<SceneObject> _spinner, _searchBar;
};
