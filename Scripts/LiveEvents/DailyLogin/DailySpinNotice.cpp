#include "Engine/Data/Register.h"
#include "Scripts/UI/Notices/Notice.h"

namespace {

/// Announces a daily spin, which there is not yet.
class DailySpinNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed() {}
};

}  // namespace

REGISTER(DailySpinNotice)
