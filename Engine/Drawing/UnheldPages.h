#pragma once

#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>

class Texture;

/// Pages that nobody holds any more often come back soon: the eyes of a laugh, a popup that was
/// just closed. So those used last stay for a while and need not be decoded again. They give way to
/// new ones: all pages together never take more memory than was once needed.
class UnheldPages {
 public:
  /// Before a page of that size is read.
  static void MakeWayFor(int width, int height);
  /// For all who hold the page: with the last of them it comes here.
  static std::shared_ptr<const Texture> Lend(std::shared_ptr<Texture> page);
  void LetGo() { _pages.clear(); }

 private:
  void Take(const std::shared_ptr<Texture>& page);
  void Keep(std::shared_ptr<Texture> page);
  void MakeRoom();

  std::deque<std::shared_ptr<Texture>> _pages;  // the one used last at the end
  std::weak_ptr<Texture> _large;                // the latest
  std::int64_t _sceneEnded = -1;                // in that frame
  std::ptrdiff_t _held = 0, _mostHeld = 0;      // by others, in bytes
};
