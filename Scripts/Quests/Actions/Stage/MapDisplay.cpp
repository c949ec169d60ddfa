#include "Engine/Data/Register.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/WorldMapPopupController.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

// The map's head-up display and what lies over it.

namespace {

class EnableMapUI : public ImmediateAction {
  FIELDS(ImmediateAction, Enable)

  void Act() override { UIManager::Instance()->MapHUD()->ShowMapHUDUI(Enable); }

  bool Enable = false;
};
REGISTER(EnableMapUI)

/// Does what is set, in the order of the parameters.
class MapHUDActions : public ImmediateAction {
  FIELDS(ImmediateAction, GetStarLocator, MapHUDStarLocator, AddTopBarToScrim, TransitionTopBarIn,
         TransitionTopBarOut, RemoveTopBarFromScrim)

  void Act() override {
    Ref<MapHUD> display = UIManager::Instance()->MapHUD();
    if (GetStarLocator) Store(MapHUDStarLocator, display->StarLocator());
    if (AddTopBarToScrim) display->ScrimTopBar(true, true, true, true);
    if (TransitionTopBarIn) display->ShowTopUI(true, true);
    if (TransitionTopBarOut) display->ShowTopUI(false, true);
    if (RemoveTopBarFromScrim) display->ScrimTopBar(false, true, true, true);
  }

  Ref<SceneObject> MapHUDStarLocator;
  bool GetStarLocator = false, AddTopBarToScrim = false, TransitionTopBarIn = false,
       TransitionTopBarOut = false, RemoveTopBarFromScrim = false;
};
REGISTER(MapHUDActions)

class TogglePlayButtonArrow : public ImmediateAction {
  FIELDS(ImmediateAction, Enable)

  void Act() override { Events::Raise(TogglePlayButtonArrowEvent{.Enable = Enable}); }

  bool Enable = false;
};
REGISTER(TogglePlayButtonArrow)

/// Finds the way to a live event: the button of the events hub, or else the event's own notice.
class GetHUDNoticeByType : public ImmediateAction {
  FIELDS(ImmediateAction, notice, noticeType)

 public:
  INNER_ENUM(NoticeTypes, LadderEvent, TenLayerLadderEvent)

 private:
  void Act() override {
    Ref<MapHUD> display = UIManager::Instance()->MapHUD();
    if (IsFeatureOn(FeatureGates::FeatureType::EVENT_MANAGER))
      return Store(notice, display->EventManager());
    const Class* type = Class::Find(ToText(noticeType) + "Notice");
    Component* found = type ? display->Object()->FindComponentBelow(*type, true) : nullptr;
    if (found) Store(notice, found->Object());
  }

  Ref<SceneObject> notice;
  NoticeTypes noticeType = NoticeTypes::LadderEvent;
};
REGISTER(GetHUDNoticeByType)

class DisableWorldMapButtons : public ImmediateAction {
  void Act() override {
    if (auto popup = UIManager::Instance()->GetActivePopup<WorldMapPopupController>())
      popup->DisableAllNonCakeDecoratorButtons();
  }
};
REGISTER(DisableWorldMapButtons)

class CloseAllPopups : public ImmediateAction {
  void Act() override { UIManager::Instance()->CloseAllPopups(); }
};
REGISTER(CloseAllPopups)

}  // namespace
