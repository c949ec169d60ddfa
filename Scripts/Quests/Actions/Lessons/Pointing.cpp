#include "Engine/Data/Register.h"
#include "Scripts/Board/Pieces/Boosters/BoosterButtonComponent.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/CakeDecorator/Kitchen/CakeDecoratorEventHud.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerPopupController.h"
#include "Scripts/CakeDecorator/Widgets/CakeDecoratorEventNotice.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/WorldMapPopupController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Quests/Actions/SceneTraces.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Quests/Tutorials/CanvasPlace.h"
#include "Scripts/Quests/Tutorials/FTUEArrowComponent.h"
#include "Scripts/Store/Sales/Popups/IAPSalePopupController.h"
#include "Scripts/Store/Sales/Popups/SaleItemComponent.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// Finds parts of the interface by their role, and points at them.

namespace {

// Finding. A missing object is logged, and the scene gets "LOST".

template <class Popup>
Popup& Open() {
  return *UIManager::Instance()->GetActivePopup<Popup>();
}
MapHUD& Display() { return *UIManager::Instance()->MapHUD(); }

Ref<SceneObject> FindMapButton() {
  Display().RefreshMapButton(true);
  return Display().WorldMapButton()->Object();
}

class TaskFTUEFindObject : public GraphAction {
  FIELDS(GraphAction, taskFTUESceneObject, fsmSceneObject, boosterType)

 public:
  INNER_ENUM(TaskObjects, QuestButton, QuestList, ItemSelectConfirmButton, PlayButton, EnergyPanel,
             BoardObjectivePanel, ItemConfigLabel, BoosterButton, PrelevelBoosterButton,
             PrelevelPopup, ItemSelectGrid, FriendTab, InviteButton, JoyTag, SalePanel, GuildButton,
             MapButton, Map2Pin, CakeDecoratorNoticeIcon, CakeDecoratorTrackerContinueButton,
             MapCakeDecoratorPin, AlternativeCurrencyCounter, SettingsButton, CakeDecorateButton)

  void OnEnter(const Finisher& finish) override {
    bool isSlot = taskFTUESceneObject == TaskObjects::PrelevelBoosterButton;
    try {
      if (isSlot) return AskForSlot(finish);
      Store(fsmSceneObject, FindObject());
    } catch (const std::exception& error) {
      DebugLog::LogError(
          Format("FTUE Find Object Failed - {0} | {1}", taskFTUESceneObject, error.what()));
      Send("LOST");  // the player has closed the popup that had it
    }
    if (!isSlot) finish();
  }

 private:
  /// The slot may still have to be made. There is none for a booster that is unlimited for a while.
  void AskForSlot(const Finisher& finish) {
    Open<PreLevelPopupController>().GetPrelevelBoosterComponent(
        boosterType, [finish, action = Ref<TaskFTUEFindObject>(this)](
                         const Ref<PrelevelBoosterComponent>& slot) {
          if (!action) return;
          if (!slot) return action->Send("LOST");
          action->Store(action->fsmSceneObject, slot->Object());
          finish();
        });
  }

  Ref<SceneObject> FindObject() const {
    using enum TaskObjects;
    switch (taskFTUESceneObject) {
      case QuestButton:
        return Display().QuestButton()->Object();
      case QuestList:
        return Open<TaskManagerPopupController>().GetQuestListObject();
      case PlayButton:
        return Display().PlayButton()->Object();
      case EnergyPanel:
        return Display().EnergyAmount()->Object()->Parent();
      case BoardObjectivePanel:
        return UIManager::Instance()->BoardHUD()->ObjectivePanel();
      case ItemConfigLabel:
        return Open<ItemSelectPopupController>().Label();
      case BoosterButton:
        return UIManager::Instance()->BoardHUD()->GetBoosterButtonComponent(boosterType)->Object();
      case PrelevelPopup:
        return Open<PreLevelPopupController>().Object();
      case ItemSelectGrid:
        return Open<ItemSelectPopupController>().GridObject();
      case FriendTab:
        return Open<TaskManagerPopupController>().GetFriendTab();
      case InviteButton:
        return Open<TaskManagerPopupController>().GetInviteFriendButton();
      case JoyTag:
        return Open<TaskManagerPopupController>().GetJoyTab();
      case SalePanel:
        return Open<IAPSalePopupController>().SaleBundle1()->Object();
      case GuildButton:
        return Display().GuildButton()->Object();
      case MapButton:
        return FindMapButton();
      case Map2Pin:
        return Open<WorldMapPopupController>().GetFTUEButton(1);
      case CakeDecoratorNoticeIcon:
        return Display().GetNotice<CakeDecoratorEventNotice>()->Object();
      case CakeDecoratorTrackerContinueButton:
        return Open<CakeDecoratorTrackerPopupController>().GetContinueButton();
      case MapCakeDecoratorPin:
        return Open<WorldMapPopupController>().GetCakeDecoratorButton();
      case AlternativeCurrencyCounter:
        return Display().GetNotice<CakeDecoratorEventNotice>()->GetAltCurrencyCounterObject();
      case SettingsButton:
        return Display().SettingsButton();
      case CakeDecorateButton:
        return UIManager::Instance()
            ->GetEventHudInstanceComponent<CakeDecoratorEventHud>()
            ->DecorateButtonObject();
      case ItemSelectConfirmButton:
      case PrelevelBoosterButton:
        break;
    }
    return Open<ItemSelectPopupController>().ConfirmButton();
  }

  TaskObjects taskFTUESceneObject = TaskObjects::QuestButton;
  Ref<SceneObject> fsmSceneObject;
  BoosterType boosterType = BoosterType::INVALID;
};
REGISTER(TaskFTUEFindObject)

/// Finds parts of the offer for players who are out of moves.
class ExtraMovesFTUEFindObject : public ImmediateAction {
  FIELDS(ImmediateAction, movesFTUESceneObject, fsmSceneObject, failEvent)

 public:
  INNER_ENUM(FTUEObjects, CoinCounter, ConfirmButton, ConfirmButtonSheen)

 private:
  void Act() override {
    Ref<PreFailPopupController> offer =
        UIManager::Instance()->GetActivePopup<PreFailPopupController>();
    if (!offer) return Send(failEvent);
    switch (movesFTUESceneObject) {
      case FTUEObjects::CoinCounter:
        return Store(fsmSceneObject, offer->GetCoinCounter());
      case FTUEObjects::ConfirmButton:
        return Store(fsmSceneObject, offer->PlayOnButton()->Object());
      case FTUEObjects::ConfirmButtonSheen:
        return Store(fsmSceneObject, offer->PlayOnSheen());
    }
  }

  FTUEObjects movesFTUESceneObject = FTUEObjects::CoinCounter;
  Ref<SceneObject> fsmSceneObject;
  std::string failEvent;
};
REGISTER(ExtraMovesFTUEFindObject)

// Pointing.

/// Lifts a pointer in the layer of what it points at. In the layer of a popup that closes earlier,
/// the pointer alone would keep the screen dark.
void LiftWith(Ref<SceneObject> target, const Ref<SceneObject>& pointer) {
  ScrimController& scrim = *ScrimController::Instance();
  while (target && !scrim.IsSceneObjectInAnyScrimLayer(target)) target = target->Parent();
  if (target)
    scrim.AddSceneObjectToScrimLayerWithOtherSceneObject(pointer, target);
  else
    scrim.AddSceneObjectToActiveScrimLayer(pointer);
}

/// Points at an object while the state lasts, even if it moves.
class PointAction : public GraphAction {
  FIELDS(GraphAction, rootObject, localOffset, useScrim, anchor, nonCanvasRootObject,
         specialLandscapePosition, landscape_localOffset)

 protected:
  /// `rootObject`, or the layer of popups if that is not on the canvas.
  Ref<SceneObject> PointerParent() const {
    if (!rootObject) return nullptr;
    return nonCanvasRootObject ? GameCanvas::Instance()->GetPopupTransform(false) : rootObject;
  }

  void Place(const Ref<SceneObject>& pointer, float rotation = 0, float wideRotation = 0) {
    Ref<SceneObject> target = nonCanvasRootObject ? rootObject : pointer->Parent();
    PointerPlace::Aim upright{target, anchor, localOffset.Flat(), rotation}, wide = upright;
    if (specialLandscapePosition) {
      wide.offset = landscape_localOffset.Flat();
      wide.rotation = wideRotation;
    }
    pointer->GetOrAdd<PointerPlace>()->Follow(upright, wide);
    if (useScrim) SceneTraces::Of(*this).Lift([&] { LiftWith(target, pointer); });
  }

 private:
  Ref<SceneObject> rootObject;
  Vector3 localOffset;
  bool useScrim = false;
  Vector2 anchor;
  bool nonCanvasRootObject = false, specialLandscapePosition = false;
  Vector3 landscape_localOffset;
};

class AddFTUEArrow : public PointAction {
  FIELDS(PointAction, zRotation, landscape_zRotation, _skipArrowDestroy)

 public:
  void OnEnter(const Finisher& finish) override { Add(finish); }
  void OnExit() override {
    _hasLeft = true;
    if (_arrow && !_skipArrowDestroy) UIManager::Instance()->ReleaseComponent(_arrow->Object());
  }

 private:
  Task<> Add(Finisher finish) {
    Ref<ComponentController> made;
    if (Ref<SceneObject> parent = PointerParent())
      made = co_await UIManager::Instance()->AddComponentAsync(&Class::Of<FTUEArrowComponent>(),
                                                               parent, {});
    if (made && _hasLeft && !_skipArrowDestroy)
      co_return UIManager::Instance()->ReleaseComponent(made->Object());
    if (made) {
      _arrow = made;
      made->Init();
      Place(made->Object(), zRotation, landscape_zRotation);
    } else {
      DebugLog::LogError("A scene's arrow has no target, or cannot be made");
    }
    finish();
  }

  float zRotation = 0, landscape_zRotation = 0;
  bool _skipArrowDestroy = false;
  Ref<ComponentController> _arrow;
  bool _hasLeft = false;
};
REGISTER(AddFTUEArrow)

class AddFTUEHand : public PointAction {
  FIELDS(PointAction, handTemplate, handAsset, useWorldCanvas, handInstance)

 public:
  INNER_ENUM(HandType, FTUEHand_Sprite, FTUEHand_UI, FTUEHand_ItemSelect)

  void OnEnter(const Finisher& finish) override { Add(finish); }
  void OnExit() override {
    _hasLeft = true;
    if (_hand) _hand->Destroy();
  }

 private:
  Task<> Add(Finisher finish) {
    Asset<Template> source = co_await ContentManager::LoadObjectHandleAsync(ToText(handAsset));
    if (_hasLeft) co_return;
    Ref<SceneObject> parent =
        useWorldCanvas ? MapGeometryManager::Instance()->WorldCanvas()->Object() : PointerParent();
    if (source && parent) {
      _hand = Templates::Make(source, parent);
      Place(_hand);
      Store(handInstance, _hand);
    } else {
      DebugLog::LogError(Format("A scene's hand has no {0}", parent ? "picture" : "target"));
    }
    finish();
  }

  Ref<SceneObject> handTemplate;
  HandType handAsset = HandType::FTUEHand_Sprite;
  bool useWorldCanvas = false;
  Ref<SceneObject> handInstance, _hand;
  bool _hasLeft = false;
};
REGISTER(AddFTUEHand)

}  // namespace
