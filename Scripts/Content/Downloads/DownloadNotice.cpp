#include "Engine/Data/Register.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Notices/Notice.h"

namespace {

/// A notice at the map's edge while there is something new to download.
class DownloadNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed() { ShowPopup<DownloadContentPopupController>(false, false); }
};
REGISTER(DownloadNotice)

}  // namespace
