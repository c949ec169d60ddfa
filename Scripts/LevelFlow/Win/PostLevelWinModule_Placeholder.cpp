#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"

/// Keeps the place of a module that is still to be made.
class PostLevelWinModule_Placeholder : public PostLevelWinModule {
  FIELDS(PostLevelWinModule)

 public:
  void Run() override { StartRoutine(&PostLevelWinModule_Placeholder::Linger); }
  bool CanRunModule() const override { return true; }

 private:
  static constexpr double SecondsShown = 2;

  Task<> Linger() {
    co_await RealSeconds(SecondsShown);
    Finish();
  }
};

REGISTER(PostLevelWinModule_Placeholder)
