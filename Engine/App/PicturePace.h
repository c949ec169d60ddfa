#pragma once

/// Decides how many frames share a picture. Pieces of the board fall by one cell a frame. So if
/// only drawing is slow, the game keeps its speed and leaves out pictures.
class PicturePace {
 public:
  /// For the next picture. `elapsed` is the time since the last one, `drawing` the part of it that
  /// drawing took.
  int Frames(double elapsed, double drawing);

 private:
  int _frames = 1;
  double _drawing = 0;
};
