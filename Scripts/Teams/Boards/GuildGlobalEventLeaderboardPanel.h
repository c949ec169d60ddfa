#pragma once

#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"
#include "Scripts/UI/Framework/ComponentController.h"

class CustomTimer;
class GlobalFoodTruckTopPlaceDisplay;
class GuildTeamChampionshipListItemComponent;
class ScrollView;
struct GlobalGuildScrollToLocalTeam;
struct GlobalTeamDataUpdated;

/// The championship's board: all teams by their points, and the trucks of the first five. The row
/// of the player's team stays at the edge when it is out of view.
class GuildGlobalEventLeaderboardPanel : public ComponentController {
  FIELDS(ComponentController, _firstThroughFifthTrucks, _podium, _timerBlock, _timer,
         _timerDescriptionText, _scrollRect, _content, _localUserTop, _localUserBottom, _viewport,
         _ongoingRoot, _noDataRoot, _noDataText, _noDataHint, _particles)

 public:
  void Init() override;
  void Refresh();

 protected:
  void OnCreated() override;
  void OnActivated() override;
  void OnOrientationChanged(const UIOrientationChangedEvent& event) override;

 private:
  using Row = Ref<GuildTeamChampionshipListItemComponent>;

  void ShowBoard();
  void ShowWhenItOpens();
  void AddPlayerTeam();
  void RefreshAllComponents();
  void StartTimer();
  void OnScroll();
  Task<> ShowRowsInView();
  void EnableLoadingSpinner(bool enabled);
  void AnimateInAllTrucks();
  Task<> Refresher();
  void OnGlobalDataUpdated(const GlobalTeamDataUpdated& event) { Refresh(); }
  void ScrollToLocalPlayer(const GlobalGuildScrollToLocalTeam& event);

  std::vector<Ref<GlobalFoodTruckTopPlaceDisplay>> _firstThroughFifthTrucks;
  Ref<Rectangle> _podium;
  Ref<SceneObject> _timerBlock;
  Ref<CustomTimer> _timer;
  Ref<Text> _timerDescriptionText;
  Ref<ScrollView> _scrollRect;
  Ref<SceneObject> _content;
  Row _localUserTop, _localUserBottom;  // copies of the player's row
  Ref<Rectangle> _viewport;
  Ref<SceneObject> _ongoingRoot, _noDataRoot;
  Ref<Text> _noDataText, _noDataHint;
  Ref<SceneObject> _particles;  // over the final result

  std::vector<Row> _items;
  Row _localUserMain;
  bool _isRefreshing = false;
  bool _isFetching = false;
};
