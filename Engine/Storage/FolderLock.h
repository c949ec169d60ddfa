#pragma once

/// Keeps other copies of the program out of the player's folder, which it makes if needed. The lock
/// ends with the process, even after a crash, and leaves no file. If the folder cannot be locked at
/// all, this is logged, and the game runs without a lock.
/// Other users of the machine cannot open the folder from then on: it has the sign-in's secret.
class FolderLock {
 public:
  FolderLock();
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;

  /// Whether another copy has the lock. Nothing in the folder may be changed then.
  bool IsRefused() const { return _isRefused; }

 private:
  int _folder = -1;
  bool _isRefused = false;
};
