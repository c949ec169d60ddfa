#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Image;
class Text;
struct LeagueLeaderboardEntry;
struct Sprite;

/// One player of the Cupcake Run, in the leaderboard or on the events hub's card.
class PlayerRankComponentController : public ComponentController {
  FIELDS(ComponentController, _rankImage, _playerRank, _rankSprites, _playerName, _backingImage,
         _backingSprites, _trophyCount, _levelCount, _prizeImage, _unlimitedIcon, _prizeCount,
         _cashPrizeImage, _cashPrizeCount, _cashPrizeSprites)

 public:
  void Init(const LeagueLeaderboardEntry& entry);

 private:
  void ShowPrize(int rank);
  void ShowItem(const RewardMap& reward);

  Ref<Image> _rankImage, _backingImage, _prizeImage, _unlimitedIcon, _cashPrizeImage;
  Ref<Text> _playerRank, _playerName, _trophyCount, _levelCount, _prizeCount, _cashPrizeCount;
  std::vector<Asset<Sprite>> _rankSprites, _cashPrizeSprites;  // of the first three
  std::vector<Asset<Sprite>> _backingSprites;                  // of others, and of the player
};
