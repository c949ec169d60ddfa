#pragma once

#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>

class Texture;

/// Keeps the pages that were used last when nobody holds them any more, because they are often
/// needed again soon: for the eyes of a laugh, or a popup that was just closed. They give way to
/// new ones: all pages together never take more memory than was once needed.
class UnheldPages {
 public:
  /// Called before a page of this size is read.
  static void MakeWayFor(int width, int height);
  /// Returns the page for all who hold it. When the last of them drops it, it comes here.
  static std::shared_ptr<const Texture> Lend(std::shared_ptr<Texture> page);
  void LetGo() { _pages.clear(); }

 private:
  void Take(const std::shared_ptr<Texture>& page);
  void Keep(std::shared_ptr<Texture> page);
  void MakeRoom();

  std::deque<std::shared_ptr<Texture>> _pages;  // the one used last at the end
  std::weak_ptr<Texture> _large;                // the latest large page
  std::int64_t _sceneEnded = -1;                // the frame in which a large page was last dropped
  std::ptrdiff_t _held = 0, _mostHeld = 0;      // by others, in bytes
};
