#include "Engine/Data/Register.h"
#include "Scripts/UI/Notices/Notice.h"

namespace {

/// Announces a daily spin, which does not exist yet.
class DailySpinNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed() {}
};

}  // namespace

REGISTER(DailySpinNotice)
