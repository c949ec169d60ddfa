#include "Engine/Data/Register.h"
#include "Scripts/Content/Downloads/DownloadContentPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/Notice.h"

namespace {

/// Stands at the map's edge while there is something new to download.
class DownloadNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed() {
    UIManager::Instance()->OpenPopup<DownloadContentPopupController>(
        [](Ref<DownloadContentPopupController> popup) {
          if (popup) popup->Init(false, false);
        });
  }
};
REGISTER(DownloadNotice)

}  // namespace
