#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/UI/Framework/ComponentController.h"

class ToolTipAddon;
class TruckComponent;

/// The truck of the player's team has driven from one score to the other.
struct DerbyFlagReachedEvent : GameEvent {
  int OldScore = 0, NewScore = 0;
};

/// One team's lane of the derby, with its truck.
class GuildDerbyTeamComponent : public ComponentController {
  FIELDS(ComponentController, _teamBadge, _teamName, _badgeTipAddon, _badgeTipRectTrans,
         _badgeTipDefaultPos, _badgeTipYOffset, _scoreAnimator, _taskCompleteScore, _rankRectTrans,
         _scoreRectTrans, _rankText, _rankedRewardTooltipTemplate, _rankImage, _rankSprites,
         _rankUp, _rankDown, _courseView, _truckRectTrans, _truckComponent, _scoreText,
         _truckAnimator, _ribbonPfx)
  METHODS(OnTeamBadgePressed, OnLeagueUpPressed, OnLeagueDownPressed, OnButtonTruckPressed,
          OnTooltipPressed)

 public:
  /// The measures of the lanes, in interface units.
  struct Track {
    float flagDistance = 0, width = 0;
    float overshoot = 0;  ///< how far beyond the last flag this team is
  };
  /// `truckId` is one of the free colours. `taskCompletedScore` are points that the player has just
  /// earned.
  void Init(const TeamLeaderboardEntry& team, int truckId, const Track& track,
            int taskCompletedScore);
  /// The place of a score between the flags; 0 is the start.
  static float GetScorePosition(int score, const std::vector<int>& flagPoints, const Track& track);

  Vector2 GetTruckPos() const { return _truckRectTrans->AnchoredPosition(); }
  /// Keeps the rank at the left edge of the view and the points at the right one, with the truck
  /// between them.
  void SetRankPosition(float offset, float viewWidth);
  /// The margins around the visible road of the lane.
  const Insets& RoadMargins() const { return _courseView->Margins(); }
  /// The score up to which flags are reached: the truck may still be driving.
  int ReachedScore() const { return _drivesFrom.value_or(_team.Score); }

  void OnTeamBadgePressed();
  void OnLeagueUpPressed() { ShowTierTip("Msg_League_Up", "up", _badgeTipYOffset); }
  void OnLeagueDownPressed() { ShowTierTip("Msg_League_Down", "down", -_badgeTipYOffset); }
  void OnButtonTruckPressed();
  void OnTooltipPressed();
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 protected:
  void OnDeactivated() override;

 private:
  bool IsPlayerTeam() const;
  void ShowTeam();
  void ShowTruck(int truckId);
  void RefreshArrow();
  void StartPlayerTruckAnimation(int taskCompletedScore);
  void TeamEventTaskComplete(int taskCompletedScore);
  Task<> BonusScore();
  void ShowTip(const std::string& text, const char* activator, float y);
  void ShowTierTip(const char* textKey, const char* activator, float y);

  Ref<Image> _teamBadge;
  Ref<Text> _teamName;
  Ref<ToolTipAddon> _badgeTipAddon;
  Ref<Rectangle> _badgeTipRectTrans;
  Vector2 _badgeTipDefaultPos;
  float _badgeTipYOffset = 0;
  Ref<Animator> _scoreAnimator;
  Ref<Text> _taskCompleteScore;
  Ref<Rectangle> _rankRectTrans, _scoreRectTrans;
  Ref<Text> _rankText;
  Asset<Template> _rankedRewardTooltipTemplate;
  Ref<Image> _rankImage;
  std::vector<Asset<Sprite>> _rankSprites;  // for the ranks with a reward
  Ref<SceneObject> _rankUp, _rankDown;
  Ref<Mask> _courseView;
  Ref<Rectangle> _truckRectTrans;
  Ref<TruckComponent> _truckComponent;
  Ref<Text> _scoreText;
  Ref<Animator> _truckAnimator;  // only for the player's team
  Ref<SceneObject> _ribbonPfx;

  TeamLeaderboardEntry _team;
  bool _isTeamAwaited = false;  // to show it in a popup
  int _newTier = 0;
  std::optional<int> _drivesFrom;  // the score last seen, until the truck has arrived
  Task<> _bonusScore;
};
