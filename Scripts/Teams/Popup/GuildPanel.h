#pragma once

#include <string>

#include "Scripts/Teams/Popup/GuildTabType.h"
#include "Scripts/UI/Framework/ComponentController.h"

class GuildManagerPopupController;

/// Base of the team popup's panels. The popup makes each once, by class name, from a template that
/// extends `GuildPanel`: it begins hidden, and fills the white area below the tabs. `Init` is
/// called whenever one of its tabs opens, before the panel is shown.
class GuildPanel : public ComponentController {
  FIELDS(ComponentController)

 public:
  virtual void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab);
  /// Called once the panel is made, for what also works while hidden.
  virtual void OnMade() {}
  /// Sets the picture behind the team event, in the panel that shows it.
  virtual void SetPanorama(const std::string& sprite) {}
  /// Opens what the info button shows instead of the tab's help, and returns true.
  virtual bool ShowInformation() { return false; }
  /// The object for a tutorial: "OrderTag" and "OrderInfoPanel" of the orders, "LocalUser" of the
  /// player's team, scrolled into view, "SearchBar" and "TabsRoot" of the teams. Null until it is
  /// there.
  virtual Ref<SceneObject> FindForTutorial(const std::string& part) { return nullptr; }

 protected:
  const Ref<GuildManagerPopupController>& Popup() const { return _popup; }

 private:
  Ref<GuildManagerPopupController> _popup;
};
