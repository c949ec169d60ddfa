#pragma once

#include <string>

#include "Scripts/Teams/Popup/GuildTabType.h"
#include "Scripts/UI/Framework/ComponentController.h"

class GuildManagerPopupController;

/// Base of the panels that the tabs of the team popup show. The popup makes each one once, hidden,
/// by its class's name, and calls `Init` whenever one of its tabs is opened, before it shows it.
class GuildPanel : public ComponentController {
  FIELDS(ComponentController)

 public:
  virtual void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab);
  /// The picture behind the team event; for the panel that shows it.
  virtual void SetPanorama(const std::string& sprite) {}

 protected:
  const Ref<GuildManagerPopupController>& Popup() const { return _popup; }

 private:
  Ref<GuildManagerPopupController> _popup;
};
