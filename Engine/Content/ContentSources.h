#pragma once

#include <atomic>
#include <functional>
#include <vector>

/// The content files that something was made of, with those that were looked for in vain. Whoever
/// keeps what he has made learns here whether it still holds:
///   if (sources.HaveChanged()) sources = ContentSources::Of([&] { rows = ReadRows(); });
class ContentSources {
 public:
  /// All that this thread asks of `ContentFiles` and `Assets` while `make` runs.
  static ContentSources Of(const std::function<void()>& make);
  /// Whether any has come, gone or been replaced since; true before anything was made.
  bool HaveChanged() const;

  /// The count of changes at which a file, a folder or anything at all has changed last. It lives
  /// as long as the program.
  using Change = std::atomic<unsigned>;
  /// For `ContentFiles`: this thread has looked at what changed then.
  static void Note(const Change& last);

 private:
  void NoteAll() const;

  std::vector<const Change*> _changes;
  unsigned _made = 0;               // at which count
  mutable unsigned _unchanged = 0;  // up to which count they are known to hold
};
