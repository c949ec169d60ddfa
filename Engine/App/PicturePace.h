#pragma once

/// Decides how many frames share a picture. Pieces of the board fall by one cell a frame, and other
/// things count frames too. So if only drawing is slow, the game keeps its speed and leaves out
/// pictures.
class PicturePace {
 public:
  /// The number of frames for the next picture. `elapsed` is the time since the last picture,
  /// `drawing` the part of it in which that was drawn.
  int Frames(double elapsed, double drawing);

 private:
  int _frames = 1;
  double _drawing = 0;
};
