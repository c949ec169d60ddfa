#pragma once

#include <atomic>
#include <functional>
#include <vector>

/// The content files that something was made of, and those that were looked for but missing. Tells
/// whether a kept result still holds:
///   if (sources.HaveChanged()) sources = ContentSources::Of([&] { rows = ReadRows(); });
class ContentSources {
 public:
  /// Runs `make`, and notes all that this thread asks of `ContentFiles` and `Assets` meanwhile.
  static ContentSources Of(const std::function<void()>& make);
  /// Whether any of the files was added, removed or replaced since. True if nothing was made yet.
  bool HaveChanged() const;

  /// The version at which a file, a folder or the whole content last changed. Lives as long as the
  /// program.
  using Change = std::atomic<unsigned>;
  /// Called by `ContentFiles` when this thread has looked at what changed at `last`.
  static void Note(const Change& last);

 private:
  void NoteAll() const;

  std::vector<const Change*> _changes;
  unsigned _made = 0;               // the version at which it was made
  mutable unsigned _unchanged = 0;  // the last version at which nothing had changed
};
