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
struct AuthEvent;
struct RecordTakenOverEvent;
struct SceneEvent;
struct TransitionScreenInEvent;

/// How a popup is opened. The defaults suit nearly all.
struct PopupOptions {
  Ref<SceneObject> root;            ///< replaces the canvas's popup layer
  bool doNotUseScrimLayer = false;  ///< no scrim behind it
  bool createNewScrimLayer = true;  ///< otherwise it joins the active layer
  bool forceVisibleScrim = false;   ///< dark even if the popup's template wants an invisible one
  bool closeAllChats = true;        ///< also closes speech bubbles of map characters
  bool forceLevelDownload = true;   ///< false if the level that the popup shows has been fetched
  std::string templateKey;          ///< if a class has several looks; by default the class's name
};

/// How a component is added.
struct ComponentOptions {
  bool loadAsset = true;
  int siblingIndex = -1;
  bool setAsFirstSibling = false;
  std::string templateKey;  ///< as for popups
};

/// Opens popups by class, keeps them in order of priority above the scrim, and closes them. Also
/// makes reusable components and keeps the head-up displays.
///   UIManager::Instance()->OpenPopup<RatePopupController>([](Ref<RatePopupController> popup) {
///     if (popup) popup->Init(3);
///   });
class UIManager : public SceneSingleton<UIManager> {
 public:
  struct ActivePopupInfo {
    Ref<PopupController> Controller;
    bool ScrimLayerAssigned = false;  ///< must be taken out of the scrim when it closes
    bool NeedsScrimLayer = false;     ///< gets one when it comes to the top
    bool JoinsScrimLayer = false;     ///< shares the active layer instead of getting a new one
  };
  /// Reasons to block touches. Each counts once, however often it is set.
  enum class BlockInputType {
    Default = 1,
    Cinematic = 2,
    FtuePopup = 4,
    LevelMarker = 8,
    Camera = 16,
    Advertisement = 32  ///< also blocks the back key
  };

 private:
  FIELDS(SceneSingleton<UIManager>, _boardHUDReference, _mapHUDReference, _eventHUDReference,
         _tenLayerEventHUDReference, _cakeDecoratorHUDReference, _dialogPanelReference)

 public:
  void Init() {}

  // Popups. The callback calls the popup's `Init`. It gets none if the popup cannot be opened.
  template <class T>
  void OpenPopup(std::function<void(Ref<T>)> callback, PopupOptions options = {}) {
    OpenPopup(Class::Of<T>(), options, [callback](Ref<PopupController> popup) {
      if (callback) callback(static_cast<T*>(popup.OrNull()));
    });
  }
  void OpenPopup(const Class& type, PopupOptions options,
                 Completion<Ref<PopupController>> callback);
  Task<Ref<PopupController>> OpenPopupAsync(const Class* type, PopupOptions options);
  /// Removes the popup at once, without its exit animation.
  void ClosePopup(const Ref<PopupController>& popup);
  /// Also closes popups that are being opened, once they are there.
  template <class T>
  void ClosePopupsOfType() {
    ClosePopupsOfType(Class::Of<T>());
  }
  void ClosePopupsOfType(const Class& type);
  void CloseAllPopups();
  /// A callback that opens what the player has asked for and had to wait for, such as a download.
  /// It does nothing if they have gone elsewhere meanwhile, another account or another device's
  /// record has come, or the game has started over.
  template <class F>
  auto BindToScreen(F call) {
    return Bind([this, screen = _screen, call = std::move(call)](auto&&... args) mutable {
      if (IsStillShown(screen)) call(std::forward<decltype(args)>(args)...);
    });
  }

  /// The last one is the topmost.
  const std::vector<ActivePopupInfo>& ActivePopups() const { return _activePopups; }
  /// Includes popups that are being opened.
  int PopupCount() const { return static_cast<int>(_activePopups.size()) + _instantiatingCount; }
  bool IsOpeningPopup() const { return _instantiatingCount > 0; }
  template <class T>
  bool IsPopupActive() const {
    return static_cast<bool>(GetActivePopup<T>());
  }
  template <class T>
  Ref<T> GetActivePopup() const {
    return static_cast<T*>(FindActivePopup(Class::Of<T>()));
  }
  PopupController* FindActivePopup(const Class& type) const;
  /// Whether no popup is open or being opened. Speech bubbles and a tutorial's open dialogue do not
  /// count.
  bool IsHUDClear() const;

  // Components. The callback gets none if the component cannot be made.
  template <class T>
  void AddComponent(const Ref<SceneObject>& root, std::function<void(Ref<T>)> callback,
                    ComponentOptions options = {}) {
    AddComponent(Class::Of<T>(), root, options, CallbackOf(std::move(callback)));
  }
  void AddComponent(const Class& type, const Ref<SceneObject>& root, ComponentOptions options,
                    Completion<Ref<ComponentController>> callback);
  Task<Ref<ComponentController>> AddComponentAsync(const Class* type, Ref<SceneObject> root,
                                                   ComponentOptions options);
  /// Adds them at the first places below `root`: all, or none if one cannot be made.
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
  /// Loads the template in advance, in the background.
  template <class T>
  AssetLoad<Template> LoadComponent() {
    return Assets::Load<Template>(Class::Of<T>().Name());
  }
  /// Destroys an object that was made here, and leaves others alone. Components on a popup end with
  /// it.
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
  bool BlockingInput(BlockInputType blockType) const {
    return (_blockInputMask & static_cast<unsigned>(blockType)) != 0;
  }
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
  /// False if the popup is not on the stack.
  bool TakeOffStack(const Ref<PopupController>& popup);
  void CloseAtOnce(const Class& type);
  Task<> CloseOnceOpened(const Class* type);
  Task<> CloseAllOnceOpened();
  void CloseChats();
  bool IsStillShown(int screen) const;
  void OnTransitionScreenIn(const TransitionScreenInEvent&) { ++_screen; }
  void OnAuthEvent(const AuthEvent& event);
  void OnRecordTakenOver(const RecordTakenOverEvent&) { ++_screen; }
  void RemoveAllActivePopups(const SceneEvent& event);
  void OnBackButton(const AndroidBackButtonEvent& event);

  Display::Bring BringDisplay(const Asset<Template>& reference, bool isCinematic = false);
  void LoadCharacterDialogPanel();
  const Asset<Template>& EventDisplayOf(MetaGameMode mode) const;
  void OnRestart(const ApplicationRestartEvent& event);

  std::vector<ActivePopupInfo> _activePopups;
  std::map<const Class*, Lock> _isInstantiating;  // one opening of a class at a time
  int _instantiatingCount = 0;
  int _screen = 0;                                  // how many the player has left
  std::map<const Class*, int> _instantiationCount;  // openings since the start

  Lock _componentQueue;

  Asset<Template> _boardHUDReference, _mapHUDReference, _eventHUDReference,
      _tenLayerEventHUDReference, _cakeDecoratorHUDReference, _dialogPanelReference;
  Display _boardHUD, _mapHUD, _eventHUD, _characterDialog;

  unsigned _blockInputMask = 0;
  bool _mapInputBlocked = false;
};
