#pragma once

/// Keeps other copies of the program out of the player's folder, which it makes if needed. The
/// system holds the lock for the process, so it ends with that, however it ends, and leaves no
/// file. A folder that cannot be locked at all is logged and counts as ours.
class FolderLock {
 public:
  FolderLock();
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;

  /// Another copy was there first; nothing in the folder may be changed then.
  bool IsRefused() const { return _isRefused; }

 private:
  int _folder = -1;
  bool _isRefused = false;
};
