#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Lock.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Framework/OnDemand.h"
#include "Scripts/UI/Framework/PopupController.h"

class BaseEventHUD;
class BoardHUD;
class MapHUD;
class WidgetController;
struct AndroidBackButtonEvent;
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
  std::string templateKey;  ///< where a class has several looks; its own name if not given
};

/// How a component is added.
struct ComponentOptions {
  bool loadAsset = true;
  int siblingIndex = -1;
  bool setAsFirstSibling = false;
  std::string templateKey;  ///< as for popups
};

/// The one owner of all popups: opens them by their class, keeps them in order of priority above
/// the darkened screen and closes them. Also makes reusable components and keeps the head-up
/// displays.
///   UIManager::Instance()->OpenPopup<RatePopupController>([](Ref<RatePopupController> popup) {
///     if (popup) popup->Init(3);
///   });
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
  /// Those that are being opened too, as soon as they are there.
  template <class T>
  void ClosePopupsOfType() {
    ClosePopupsOfType(Class::Of<T>());
  }
  void ClosePopupsOfType(const Class& type);
  void CloseAllPopups();

  /// The last one is the topmost.
  const std::vector<ActivePopupInfo>& ActivePopups() const { return _activePopups; }
  /// With those that are being opened.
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
    AddComponent(Class::Of<T>(), root, options, CallbackOf(std::move(callback)));
  }
  void AddComponent(const Class& type, const Ref<SceneObject>& root, ComponentOptions options,
                    Completion<Ref<ComponentController>> callback);
  Task<Ref<ComponentController>> AddComponentAsync(const Class* type, Ref<SceneObject> root,
                                                   ComponentOptions options);
  /// They take the first places below `root`. All or none.
  template <class T>
  void AddMultipleComponents(const Ref<SceneObject>& root, int count,
                             std::function<void(std::vector<Ref<T>>)> callback) {
    AddMultipleComponents(Class::Of<T>(), root, count, [callback](const Components& made) {
      std::vector<Ref<T>> own;
      for (const auto& component : made) own.push_back(static_cast<T*>(component.Get()));
      if (callback) callback(std::move(own));
    });
  }
  using Components = std::vector<Ref<ComponentController>>;
  void AddMultipleComponents(const Class& type, const Ref<SceneObject>& root, int count,
                             std::function<void(Components)> callback);
  /// Like AddComponent, but callbacks come in the order of the requests, however long each takes.
  template <class T>
  void QueueComponent(const Ref<SceneObject>& root, std::function<void(Ref<T>)> callback) {
    QueueComponent(&Class::Of<T>(), root, CallbackOf(std::move(callback)));
  }
  Task<> QueueComponent(const Class* type, Ref<SceneObject> root,
                        std::function<void(Ref<ComponentController>)> callback);
  /// Ahead of its use, in the background.
  template <class T>
  AssetLoad<Template> LoadComponent() {
    return Assets::Load<Template>(Class::Of<T>().Name());
  }
  /// Of an object that was made here; others are left alone. What lies on a popup goes with it.
  void ReleaseComponent(const Ref<SceneObject>& object);
  void RemoveWidget(const Ref<WidgetController>& widget);

  // Head-up displays. They are loaded when first opened and then kept, hidden while closed.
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
  template <class T>
  Ref<T> GetEventHudInstanceComponent() const {
    Ref<SceneObject> display = _eventHUD.Get();
    return display ? display->Get<T>() : nullptr;
  }

  // Input.
  void BlockAllInput(BlockInputType blockType = BlockInputType::Default);
  void UnBlockAllInput(BlockInputType blockType = BlockInputType::Default);
  bool BlockingInput() const { return _blockInputMask != 0; }
  void BlockMapControlInput() { _mapInputBlocked = true; }
  void UnBlockMapControlInput() { _mapInputBlocked = false; }
  bool MapInputBlocked() const { return _mapInputBlocked; }

 protected:
  void OnCreated() override;

 private:
  friend class PopupController;
  using Display = OnDemand<SceneObject>;

  template <class T>
  static std::function<void(Ref<ComponentController>)> CallbackOf(
      std::function<void(Ref<T>)> callback) {
    return [callback = std::move(callback)](Ref<ComponentController> component) {
      if (callback) callback(static_cast<T*>(component.OrNull()));
    };
  }

  Task<Ref<SceneObject>> MakeInstance(std::string key, bool loadAsset, Ref<SceneObject> parent);
  Task<Components> AddMultipleComponentsAsync(const Class* type, Ref<SceneObject> root, int count);

  Task<Ref<PopupController>> MakePopup(const Class* type, std::string key, Ref<SceneObject> root);
  void PutOnStack(const Ref<PopupController>& popup, const PopupOptions& options);
  /// False when it is not on the stack.
  bool TakeOffStack(const Ref<PopupController>& popup);
  void CloseAtOnce(const Class& type);
  Task<> CloseOnceOpened(const Class* type);
  Task<> CloseAllOnceOpened();
  void CloseChats();
  void RemoveAllActivePopups(const SceneEvent& event);
  void OnBackButton(const AndroidBackButtonEvent& event);

  Display::Bring BringDisplay(const Asset<Template>& reference, bool isCinematic = false);
  void LoadCharacterDialogPanel();
  const Asset<Template>& EventDisplayOf(MetaGameMode mode) const;
  void OnRestart(const ApplicationRestartEvent& event);

  std::vector<ActivePopupInfo> _activePopups;
  std::map<const Class*, Lock> _isInstantiating;  // one opening of a class at a time
  int _instantiatingCount = 0;
  std::map<const Class*, int> _instantiationCount;  // openings since the start

  Lock _componentQueue;

  Asset<Template> _boardHUDReference, _mapHUDReference, _eventHUDReference,
      _tenLayerEventHUDReference, _cakeDecoratorHUDReference, _dialogPanelReference;
  Display _boardHUD, _mapHUD, _eventHUD, _characterDialog;

  unsigned _blockInputMask = 0;
  bool _mapInputBlocked = false;
};
