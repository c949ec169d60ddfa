#pragma once

#include "Scripts/UI/Notices/Notice.h"

/// Leads from the map to new mail.
class NewMailNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();
};
