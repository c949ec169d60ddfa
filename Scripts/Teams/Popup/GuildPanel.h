#pragma once

#include <string>

#include "Scripts/Teams/Popup/GuildTabType.h"
#include "Scripts/UI/Framework/ComponentController.h"

class GuildManagerPopupController;

/// Base of the panels that the tabs of the team popup show. The popup makes each one once, by its
/// class's name, from a template that extends `GuildPanel` and so begins hidden; it fills the
/// popup's white area below the tabs. `Init` comes whenever one of its tabs is opened, before the
/// panel is shown.
class GuildPanel : public ComponentController {
  FIELDS(ComponentController)

 public:
  virtual void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab);
  /// It has been made, under whichever tab: for what works without being seen.
  virtual void OnMade() {}
  /// The picture behind the team event; for the panel that shows it.
  virtual void SetPanorama(const std::string& sprite) {}
  /// What the popup's info button opens, where that is not the tab's page of help; answers true.
  virtual bool ShowInformation() { return false; }
  /// What a tutorial points at: "OrderTag" and "OrderInfoPanel" of the orders, "LocalUser" of the
  /// player's team, scrolled into view, "SearchBar" and "TabsRoot" of the teams. None as long as it
  /// is not there.
  virtual Ref<SceneObject> FindForTutorial(const std::string& part) { return nullptr; }

 protected:
  const Ref<GuildManagerPopupController>& Popup() const { return _popup; }

 private:
  Ref<GuildManagerPopupController> _popup;
};
