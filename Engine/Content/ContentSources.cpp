#include "Engine/Content/ContentSources.h"

#include <algorithm>
#include <utility>

#include "Engine/Content/ContentFiles.h"

namespace {

using Changes = std::vector<const ContentSources::Change*>;

/// What this thread has looked at since the innermost `Of` began.
thread_local Changes* noted = nullptr;

/// While it lives, `Note` adds to `changes`.
class Noting {
 public:
  explicit Noting(Changes* changes) : _outer(std::exchange(noted, changes)) {}
  ~Noting() { noted = _outer; }
  Noting(const Noting&) = delete;

 private:
  Changes* _outer;
};

unsigned Now() {
  Noting nothing(nullptr);
  return ContentFiles::Version();
}

}  // namespace

ContentSources ContentSources::Of(const std::function<void()>& make) {
  ContentSources sources;
  sources._made = sources._unchanged = Now();
  {
    Noting noting(&sources._changes);
    make();
  }
  std::ranges::sort(sources._changes);
  auto repeated = std::ranges::unique(sources._changes);
  sources._changes.erase(repeated.begin(), repeated.end());
  sources.NoteAll();
  return sources;
}

bool ContentSources::HaveChanged() const {
  if (!_made) return true;
  if (const unsigned now = Now(); _unchanged != now) {
    if (std::ranges::any_of(_changes, [&](const Change* last) { return *last > _made; }))
      return true;
    _unchanged = now;
  }
  NoteAll();
  return false;
}

void ContentSources::Note(const Change& last) {
  if (noted) noted->push_back(&last);
}

/// A result that is made of this one depends on the same files.
void ContentSources::NoteAll() const {
  if (noted) noted->insert(noted->end(), _changes.begin(), _changes.end());
}
