#pragma once

#include "Scripts/LevelEditor/Players/BoardPlayer.h"

/// Looks one move ahead and knows only what a person sees. It takes the tap whose hits bring the
/// open goals nearest, makes large groups, keeps a bonus until it hits enough and joins touching
/// ones.
class CarefulPlayer : public BoardPlayer {
 public:
  using BoardPlayer::BoardPlayer;

  std::optional<BoardCoordinates> ChooseTap(const Board& board,
                                            const ObjectiveCounts& goals) override;
};
