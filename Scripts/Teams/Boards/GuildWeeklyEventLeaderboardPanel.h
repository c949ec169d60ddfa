#pragma once

#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/ComponentController.h"

class GuildDerbyFlagComponent;
class GuildDerbyTeamComponent;
class GuildDropdownMenu;
class ScrollView;
struct TeamEventData;

/// The board of the team event: the group's trucks race along a track with flags.
class GuildWeeklyEventLeaderboardPanel : public ComponentController {
  FIELDS(ComponentController, _teamsContent, _leagueLevelText, _teamScrollRect, _emptyTeam,
         _playerDerbyComponent, _roadRectTrans, _flagsContent, _ribbonsRectTrans, _flagsStartOffset,
         _flagsDistance, _contentWidthOffset, _truckOvershoot, _truckViewportOffsetX, _dropDownMenu,
         _eventEndedMessage, _leagueLevelMessage, _trophyImage)

 public:
  void Init() override;
  void RefreshPanel();
  const Ref<GuildDropdownMenu>& DropdownMenu() const { return _dropDownMenu; }

  int TaskCompletedScore = 0;  ///< of an order that has just been turned in; shown once

 protected:
  void OnCreated() override;
  void OnRectChanged() override { SetRankPositions(); }

 private:
  void SetLeagueLevelText(const TeamEventData& event);
  void RefreshTrucks(const TeamEventData& event, float derbyWidth);
  void RefreshFlags(const TeamEventData& event);
  void ShowTruckInScrollRect(float width);
  void SetRankPositions();

  Ref<SceneObject> _teamsContent;
  Ref<Text> _leagueLevelText;
  Ref<ScrollView> _teamScrollRect;
  Ref<Rectangle> _emptyTeam;  // gives the track its width
  Ref<GuildDerbyTeamComponent> _playerDerbyComponent;
  Ref<Rectangle> _roadRectTrans;  // what lies below the trucks, as wide as the view
  Ref<Rectangle> _flagsContent;
  Ref<Mask> _ribbonsRectTrans;
  float _flagsStartOffset = 0, _flagsDistance = 0, _contentWidthOffset = 0;
  float _truckOvershoot = 0;  // how far the best truck gets beyond the last flag
  float _truckViewportOffsetX = 0;
  Ref<GuildDropdownMenu> _dropDownMenu;
  Ref<SceneObject> _eventEndedMessage, _leagueLevelMessage;
  Ref<Image> _trophyImage;

  std::vector<Ref<GuildDerbyFlagComponent>> _flagComponents;
  std::vector<Ref<GuildDerbyTeamComponent>> _teamComponents;  // of the other teams
};
