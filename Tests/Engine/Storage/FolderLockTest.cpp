#include "Engine/Storage/FolderLock.h"

#include <csignal>

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "Tests/Engine/TemporaryFolder.h"

namespace {

TEST(FolderLockTest, KeepsASecondCopyOutUntilTheFirstIsKilled) {
  TemporaryFolder folder;
  Files::Remove(Files::Folder());  // as at a first start
  pid_t first = fork();
  ASSERT_GE(first, 0);
  if (first == 0) {
    FolderLock lock;
    raise(SIGSTOP);
    _exit(0);
  }
  waitpid(first, nullptr, WUNTRACED);
  EXPECT_TRUE(FolderLock().IsRefused());
  EXPECT_TRUE(FolderLock().IsRefused()) << "who was refused frees nothing";
  {
    TemporaryFolder another;
    EXPECT_FALSE(FolderLock().IsRefused());
  }
  kill(first, SIGKILL);
  waitpid(first, nullptr, 0);
  EXPECT_FALSE(FolderLock().IsRefused());
}

TEST(FolderLockTest, KeepsOtherUsersOutOfAnOldFolderBehindALink) {
  namespace fs = std::filesystem;
  TemporaryFolder folder;
  const std::string old = Files::Folder() + "/old", link = Files::Folder() + "/link";
  fs::create_directory(old);
  fs::permissions(old, fs::perms(0755));
  fs::create_directory_symlink(old, link);
  const std::string before = Files::Folder();
  Files::UseFolder(link);
  FolderLock lock;
  Files::UseFolder(before);
  EXPECT_EQ(fs::status(old).permissions(), fs::perms::owner_all);
}

TEST(FolderLockTest, LeavesAFolderOfAllUsersOpen) {
  TemporaryFolder folder;
  const std::filesystem::perms ofAll = std::filesystem::perms(01777);
  std::filesystem::permissions(Files::Folder(), ofAll);
  FolderLock lock;
  EXPECT_EQ(std::filesystem::status(Files::Folder()).permissions(), ofAll);
}

}  // namespace
