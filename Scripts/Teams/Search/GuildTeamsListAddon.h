#pragma once

#include <memory>
#include <vector>

#include "Scripts/UI/Lists/ListAddon.h"
#include "Scripts/UI/Lists/ListRows.h"

class GuildTeamListItemComponent;
struct TeamJoinScrimEvent;
struct TeamRequestResponseEvent;
struct TeamSearchResultClearEvent;
struct TeamSearchResults;
struct TeamSearchResultsUpdate;

/// The teams that a search has found.
class GuildTeamsListAddon : public ListAddon {
  FIELDS(ListAddon, _nothingFound)

 public:
  void RefreshList() override;
  void ClearList() override;

 protected:
  void OnActivated() override;

 private:
  void OnResults(const TeamSearchResultsUpdate& event);
  void OnSearchBegun(const TeamSearchResultClearEvent& event) { ClearList(); }
  void OnRequestAnswered(const TeamRequestResponseEvent& event) { RefreshList(); }
  void OnScrim(const TeamJoinScrimEvent& event);

  Ref<SceneObject> _nothingFound;
  ListRows _rows;
  std::vector<Ref<GuildTeamListItemComponent>> _teams;  // made so far, in order
  std::shared_ptr<const TeamSearchResults> _results;
};
