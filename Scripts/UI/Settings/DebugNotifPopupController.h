#pragma once

#include <string>

#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Framework/PopupController.h"

/// For developers: lists the notifications that are scheduled, and those that were refused.
class DebugNotifPopupController : public PopupController {
  FIELDS(PopupController, _contentContainer)

 public:
  void Init() override;

 private:
  void AddRow(const std::string& evtName, int scheduledTime, bool good);

  Ref<SceneObject> _contentContainer;
};

/// One row of `DebugNotifPopupController`.
class DebugNotifComponentController : public ComponentController {
  FIELDS(ComponentController, _eventText, _schedTimeText, _img, _refusedColor)

 public:
  void Init(const std::string& evtName, const std::string& schedTime, bool good);

 private:
  Ref<Text> _eventText, _schedTimeText;
  Ref<Image> _img;
  Color _refusedColor;
};
