#pragma once

#include <deque>
#include <memory>

class Texture;

/// Pages that nobody holds any more often come back soon: the eyes of a laugh, a popup that was
/// just closed. So those used last stay for a while and need not be decoded again.
class UnheldPages {
 public:
  /// For all who hold the page: with the last of them it comes here.
  static std::shared_ptr<const Texture> Lend(std::shared_ptr<Texture> page);
  void LetGo() { _pages.clear(); }

 private:
  void Keep(std::shared_ptr<Texture> page);

  std::deque<std::shared_ptr<Texture>> _pages;  // the one used last at the end
};
