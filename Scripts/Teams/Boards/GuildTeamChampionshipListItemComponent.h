#pragma once

#include <functional>
#include <string>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"
#include "Scripts/UI/Framework/ComponentController.h"

class TruckComponent;

/// The player has pressed their own team.
struct GlobalGuildScrollToLocalTeam : GameEvent {};

/// A team on the championship's board.
class GuildTeamChampionshipListItemComponent : public ComponentController {
  FIELDS(ComponentController, _iconImage, _scoreImage, _backingImage, _presentImage,
         _localBackedSprite, _teamPlayerBackedSprite, _tooltipTemplate, _nameText, _scoreText,
         _rank)
  METHODS(OnTap, PresentPressed)

 public:
  /// Shows or hides the popup's spinner.
  using Spinner = std::function<void(bool)>;

  using ComponentController::Init;
  virtual void Init(GlobalEventLeaderboardEntry team, bool isLocalTeam, Spinner spinner = {});
  /// Fades to another team or other points.
  void AnimateRefresh(const GlobalEventLeaderboardEntry& team, bool isLocalTeam,
                      Spinner spinner = {});
  void OnTap();
  void PresentPressed();
  static bool IsPlayerTeam(const GlobalEventLeaderboardEntry& team);

 private:
  void TakeOwnLook();
  void ShowPresent();
  void UpdateBackingColors(bool isLocal);
  Task<> FadeOver(GlobalEventLeaderboardEntry team, bool isLocalTeam, Spinner spinner);
  Task<> Fade(float from, float to);
  void SetOpacity(float opacity);

  Ref<Image> _iconImage, _scoreImage, _backingImage;
  Ref<Image> _presentImage;  // the rank's prize; null in rows with a truck
  Asset<Sprite> _localBackedSprite, _teamPlayerBackedSprite;  // behind the score
  Asset<Template> _tooltipTemplate;
  Ref<Text> _nameText, _scoreText, _rank;

  GlobalEventLeaderboardEntry _told, _team;  // as told by the board, and as shown
  Spinner _showLoadingSpinner;
};

/// Also shows the truck that the team has won.
class GuildTeamChampionshipEndListItemComponent : public GuildTeamChampionshipListItemComponent {
  FIELDS(GuildTeamChampionshipListItemComponent, _truckComponent)

 public:
  using GuildTeamChampionshipListItemComponent::Init;
  void Init(GlobalEventLeaderboardEntry team, bool isLocalTeam, Spinner spinner = {}) override;

 private:
  Ref<TruckComponent> _truckComponent;
};
