#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Lock.h"
#include "Scripts/App/MetaGameMode.h"
#include "Scripts/App/Singletons.h"
#include "Scripts/UI/ComponentController.h"
#include "Scripts/UI/PopupController.h"

class BaseEventHUD;
class BoardHUD;
class MapHUD;
class WidgetController;
struct ApplicationRestartEvent;
struct SceneEvent;

/// How a popup is opened; nearly everybody takes what stands here.
struct PopupOptions {
  Ref<SceneObject> root;            ///< in place of the canvas's popup layer
  bool doNotUseScrimLayer = false;  ///< no dark layer behind it
  bool createNewScrimLayer = true;  ///< a layer of its own, or the one that is active
  bool forceVisibleScrim = false;   ///< dark even if the popup's template wants an invisible one
  bool closeAllChats = true;        ///< speech bubbles of map characters go first
  bool forceLevelDownload = true;
};

/// How a component is added.
struct ComponentOptions {
  bool loadAsset = true;
  int siblingIndex = -1;
  bool setAsFirstSibling = false;
};

/// The one owner of all popups: opens them by their class, keeps them in order of priority above
/// the darkened screen and closes them. Also makes reusable components and keeps the head-up
/// displays.
///   UIManager::Instance()->OpenPopup<RatePopupController>([](Ref<RatePopupController> popup) {
///   popup->Init(3); });
class UIManager : public SceneSingleton<UIManager> {
 public:
  struct ActivePopupInfo {
    Ref<PopupController> Controller;
    bool ScrimLayerAssigned = false;  ///< must be taken out of the scrim when it closes
    bool NeedsScrimLayer = false;     ///< gets one when it comes to the top
  };
  /// Who keeps touches away; a set, not a count.
  enum class BlockInputType {
    Default = 1,
    Cinematic = 2,
    FtuePopup = 4,
    LevelMarker = 8,
    Camera = 16
  };

 private:
  FIELDS(SceneSingleton<UIManager>, _boardHUDReference, _mapHUDReference, _eventHUDReference,
         _tenLayerEventHUDReference, _cakeDecoratorHUDReference, _dialogPanelReference)

 public:
  void Init() {}

  // Popups. The callback receives none when the popup cannot be opened; it then calls the popup's
  // own Init.
  template <class T>
  void OpenPopup(std::function<void(Ref<T>)> callback, PopupOptions options = {}) {
    OpenPopup(Class::Of<T>(), options, [callback](Ref<PopupController> popup) {
      if (callback) callback(static_cast<T*>(popup.OrNull()));
    });
  }
  void OpenPopup(const Class& type, PopupOptions options,
                 Completion<Ref<PopupController>> callback);
  Task<Ref<PopupController>> OpenPopupAsync(const Class* type, PopupOptions options);
  /// Off the stack and away at once; the animated way is the popup's own.
  void ClosePopup(const Ref<PopupController>& popup);
  template <class T>
  void ClosePopupsOfType() {
    ClosePopupsOfType(Class::Of<T>());
  }
  void ClosePopupsOfType(const Class& type);
  void CloseAllPopups();

  const std::vector<ActivePopupInfo>& ActivePopups() const { return _activePopups; }
  int PopupCount() const { return static_cast<int>(_activePopups.size()) + _instantiatingCount; }
  template <class T>
  bool IsPopupActive() const {
    return static_cast<bool>(GetActivePopup<T>());
  }
  template <class T>
  Ref<T> GetActivePopup() const {
    return static_cast<T*>(FindActivePopup(Class::Of<T>()));
  }
  PopupController* FindActivePopup(const Class& type) const;
  /// Free for something new: no popup but a speech bubble or a tutorial's dialogue.
  bool IsHUDClear() const;

  // Components. The callback receives none when the component cannot be made.
  template <class T>
  void AddComponent(const Ref<SceneObject>& root, std::function<void(Ref<T>)> callback,
                    ComponentOptions options = {}) {
    AddComponent(Class::Of<T>(), root, options, [callback](Ref<ComponentController> component) {
      if (callback) callback(static_cast<T*>(component.OrNull()));
    });
  }
  void AddComponent(const Class& type, const Ref<SceneObject>& root, ComponentOptions options,
                    Completion<Ref<ComponentController>> callback);
  void ReleaseComponent(const Ref<SceneObject>& object);
  void RemoveWidget(const Ref<WidgetController>& widget);

  // Head-up displays.
  void OpenMapHUD(bool showTop = true, bool showBottom = true, bool showNotices = true,
                  bool isInteractable = true, bool addToScrim = false,
                  std::function<void()> onComplete = {});
  void CloseMapHUD(bool destroyInstance = false, bool destroyDialog = true);
  void OpenEventHUD(bool showTop = true, bool showBottom = true, bool isInteractable = true,
                    bool addToScrim = false, MetaGameMode ladderMode = MetaGameMode::LADDER,
                    std::function<void()> onComplete = {});
  void CloseEventHUD(bool destroy = false, bool destroyDialog = true);
  void OpenBoardHUD(bool active = true, std::function<void()> callback = {});
  void CloseBoardHUD(bool destroy = false);
  void FadeCloseBoardHUD(bool destroy = false, std::function<void()> callback = {});
  Ref<::MapHUD> MapHUD() const;
  Ref<::BoardHUD> BoardHUD() const;
  Ref<BaseEventHUD> EventHud() const;

  // Input.
  void BlockAllInput(BlockInputType blockType = BlockInputType::Default);
  void UnBlockAllInput(BlockInputType blockType = BlockInputType::Default);
  bool BlockingInput() const { return _blockInputMask != 0; }
  void BlockMapControlInput() { _mapInputBlocked = true; }
  void UnBlockMapControlInput() { _mapInputBlocked = false; }
  bool MapInputBlocked() const { return _mapInputBlocked; }

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  Asset<Template> _boardHUDReference, _mapHUDReference, _eventHUDReference,
      _tenLayerEventHUDReference, _cakeDecoratorHUDReference, _dialogPanelReference;

  std::vector<ActivePopupInfo> _activePopups;
  std::map<const Class*, Lock> _isInstantiating;
  int _instantiatingCount = 0;
  std::map<const Class*, int> _instantiationCount;
  unsigned _blockInputMask = 0;
  bool _mapInputBlocked = false;
};
