#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Interface/Text.h"
#include "Scripts/LiveEvents/Leagues/CommonLeagueData.h"
#include "Scripts/UI/Framework/ComponentController.h"

class CommonLeaderboard;
class Control;

/// A player's row in the list of a league with tiers.
class SinglePlayerRankComponentController : public ComponentController {
  FIELDS(ComponentController, _rankImage, _rankImages, _playerRank, _playerName, _playerPicture,
         _collectedPieceImage, _collectedPieceCount, _prizeImage, _prizeImages, _prizeButton,
         _prizeTooltip, _frame, _goldFrame, _canvas)
  METHODS(ShowPrize)

 public:
  /// `collectionPiece`, what is counted, may be empty. Without `enableRewardIcon` the prize is
  /// grey.
  virtual void Init(const CommonLeagueLeaderboardEntry& entry, const std::string& collectionPiece,
                    bool enableRewardIcon, float startingAlpha = 1);
  void SetAlpha(float alpha);
  Ref<SceneObject> GetScoreComponentPosition() const { return _collectedPieceCount->Object(); }
  void ShowPrize();

 protected:
  /// The league whose prizes the row shows.
  virtual Ref<CommonLeaderboard> League() const;

 private:
  void ShowRank(int rank);
  void UpdatePrizeBox(int rank, bool enableRewardIcon);

  Ref<Image> _rankImage, _playerPicture, _collectedPieceImage, _prizeImage;
  std::vector<Asset<Sprite>> _rankImages, _prizeImages;  // of the first ranks
  Ref<Text> _playerRank, _playerName, _collectedPieceCount;
  Ref<Control> _prizeButton;
  Asset<Template> _prizeTooltip;
  Ref<SceneObject> _frame, _goldFrame;
  Ref<CanvasGroup> _canvas;

  std::string _prizeBundle;
};

/// The player's own row.
class SinglePlayerLocalRankComponentController : public SinglePlayerRankComponentController {
  FIELDS(SinglePlayerRankComponentController)
};
