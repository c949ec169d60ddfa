#pragma once

/// How many frames share a picture. Pieces of the board fall by a cell a frame, and more moves by
/// frames: where only the screen is slow, the game is not, and leaves out pictures.
class PicturePace {
 public:
  /// For the next picture. The last one is so many seconds old, for so many of which it was drawn.
  int Frames(double elapsed, double drawing);

 private:
  int _frames = 1;
  double _drawing = 0;
};
