#include "Scripts/UI/Framework/UIManager.h"

#include <algorithm>
#include <ranges>

#include "Engine/Core/Log.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/App/PerformanceAnalytics.h"
#include "Scripts/App/Core/TaskExtensions.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/Map/Characters/ChatBubblePopupController.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Scrim/ScrimController.h"

// Popups. Components and head-up displays have files of their own.

REGISTER(UIManager)

namespace {

/// Counts an opening for as long as it is under way, however it ends.
class Counting {
 public:
  explicit Counting(int& count) : _count(count) { ++_count; }
  ~Counting() { --_count; }
  Counting(const Counting&) = delete;

 private:
  int& _count;
};

/// A tutorial's message joins the layer of what it explains: a new one would darken that.
void LiftAboveScrim(const PopupController& popup, bool joinsActiveLayer) {
  if (!ScrimController::Exists()) return;
  Ref<ScrimController> scrim = ScrimController::Instance();
  if (joinsActiveLayer)
    scrim->AddSceneObjectToActiveScrimLayer(popup.Object());
  else
    scrim->PushScrimLayer({popup.Object()}, popup.InvisibleRaycastBlocking());
}

/// A lesson may have lifted parts of the popup while it waited. They stay above it.
void LiftWaiting(const PopupController& popup, bool joinsActiveLayer) {
  if (!ScrimController::Exists()) return;
  const auto lifted = ScrimController::Instance()->LiftedObjects();
  LiftAboveScrim(popup, joinsActiveLayer);
  auto isPart = [&](const Ref<SceneObject>& object) { return object->IsBelow(*popup.Object()); };
  if (std::ranges::any_of(lifted, isPart)) ScrimController::Instance()->PushScrimLayer(lifted);
}

}  // namespace

void UIManager::OnCreated() {
  Events::AddListener(this, &UIManager::RemoveAllActivePopups);
  Events::AddListener(this, &UIManager::OnRestart);
  Events::AddListener(this, &UIManager::OnBackButton);
  Events::AddListener(this, &UIManager::OnTransitionScreenIn);
  Events::AddListener(this, &UIManager::OnAuthEvent);
  Events::AddListener(this, &UIManager::OnRecordTakenOver);
}

void UIManager::OpenPopup(const Class& type, PopupOptions options,
                          Completion<Ref<PopupController>> callback) {
  if (options.forceLevelDownload && &type == Class::Find(typeid(PreLevelPopupController)))
    DebugLog::LogError("[UIManager] Please use PreLevelPopupController.OpenPopup!");
  MainThreadContinue(OpenPopupAsync(&type, options),
                     std::function<void(Ref<PopupController>)>(callback));
}

Task<Ref<PopupController>> UIManager::OpenPopupAsync(const Class* type, PopupOptions options) {
  double startTime = Clock::SinceStart();
  std::int64_t startFrame = Clock::Pictures();
  Ref<PopupController> popup;
  {
    Counting opening(_instantiatingCount);
    Lock::Guard turn = co_await _isInstantiating[type].Take();
    if (options.closeAllChats) CloseChats();
    auto isSame = [&](const ActivePopupInfo& entry) {
      return entry.Controller && &entry.Controller->GetClass() == type;
    };
    auto same = std::ranges::find_if(_activePopups, isSame);
    if (same != _activePopups.end() && !same->Controller->AllowsMultipleInstances())
      CloseAtOnce(*type);
    try {
      popup = co_await MakePopup(type, options.templateKey, options.root);
      if (popup) {
        PutOnStack(popup, options);
        PopupEvent::Raise(popup, PopupEvent::EventType::OpenPopup);
      }
    } catch (const std::exception& error) {
      Log::Exception("UIManager.OpenPopup", error);
    }
  }
  if (!popup) co_return nullptr;

  double seconds = Clock::SinceStart() - startTime;
  auto frames = static_cast<double>(Clock::Pictures() - startFrame);
  AnalyticsManager::RecordPopupInitTime(std::string(type->Name()), seconds,
                                        seconds > 0 ? frames / seconds : 0,
                                        ++_instantiationCount[type]);
  co_return popup;
}

Task<Ref<PopupController>> UIManager::MakePopup(const Class* type, std::string key,
                                                Ref<SceneObject> root) {
  bool hasRoot = root != Ref<SceneObject>();
  if (!hasRoot) root = GameCanvas::Instance()->GetPopupTransform(false);
  if (key.empty()) key = type->Name();
  Ref<SceneObject> made = co_await MakeInstance(key, true, root);
  if (!made) co_return nullptr;
  Ref<PopupController> popup = static_cast<PopupController*>(made->FindComponent(*type));
  if (!popup) {
    DebugLog::LogError(Format("Await handle Failed: {0}", key));
    made->Destroy();
    co_return nullptr;
  }
  made->SetName(Format("Popup_{0}_{1}", PopupCount(), made->Name()));
  if (!hasRoot && popup->Fullscreen())
    made->SetParent(GameCanvas::Instance()->GetPopupTransform(true), false);
  co_return popup;
}

void UIManager::PutOnStack(const Ref<PopupController>& popup, const PopupOptions& options) {
  if (options.forceVisibleScrim) popup->SetInvisibleRaycastBlocking(false);
  Ref<PopupController> top = GetActivePopup<PopupController>();
  if (top && popup->Priority() < top->Priority()) {
    _activePopups.insert(_activePopups.end() - 1,
                         {.Controller = popup,
                          .NeedsScrimLayer = !options.doNotUseScrimLayer,
                          .JoinsScrimLayer = !options.createNewScrimLayer});
    return;
  }
  if (!options.doNotUseScrimLayer) LiftAboveScrim(*popup, !options.createNewScrimLayer);
  _activePopups.push_back({.Controller = popup, .ScrimLayerAssigned = !options.doNotUseScrimLayer});
}

void UIManager::ClosePopup(const Ref<PopupController>& popup) {
  if (!popup || _activePopups.empty()) return;
  if (!TakeOffStack(popup)) {
    DebugLog::LogWarning(Format("Unable to close popup of type: {0}", popup->GetClass().Name()));
    return;
  }
  popup->Object()->Destroy();
}

bool UIManager::TakeOffStack(const Ref<PopupController>& popup) {
  auto entry = std::ranges::find(_activePopups, popup, &ActivePopupInfo::Controller);
  if (entry == _activePopups.end()) return false;
  if (entry->ScrimLayerAssigned && ScrimController::Exists())
    ScrimController::Instance()->RemoveSceneObjectFromScrim(popup->Object(), true, true);
  _activePopups.erase(entry);
  PopupEvent::Raise(popup, PopupEvent::EventType::ClosePopup);

  if (_activePopups.empty()) return true;
  ActivePopupInfo& next = _activePopups.back();
  if (next.Controller && next.NeedsScrimLayer && !next.ScrimLayerAssigned) {
    next.ScrimLayerAssigned = true;
    LiftWaiting(*next.Controller, next.JoinsScrimLayer);
  }
  return true;
}

void UIManager::CloseAtOnce(const Class& type) {
  for (const ActivePopupInfo& entry : std::vector(_activePopups)) {
    if (entry.Controller && entry.Controller->GetClass().Is(type)) ClosePopup(entry.Controller);
  }
}

void UIManager::ClosePopupsOfType(const Class& type) {
  StartRoutine(&UIManager::CloseOnceOpened, &type);
}

Task<> UIManager::CloseOnceOpened(const Class* type) {
  auto opening = _isInstantiating.find(type);
  if (IsOpeningPopup() && opening != _isInstantiating.end())
    co_await Until([lock = opening->second] { return !lock.IsTaken(); });
  CloseAtOnce(*type);
}

void UIManager::CloseAllPopups() { StartRoutine(&UIManager::CloseAllOnceOpened); }

Task<> UIManager::CloseAllOnceOpened() {
  co_await Until([this] { return !IsOpeningPopup(); });
  CloseAtOnce(Class::Of<PopupController>());
  if (ScrimController::Exists()) ScrimController::Instance()->ClearScrimLayers();
}

void UIManager::CloseChats() {
  if (QuestManager::Instance().InQuestSequence() || !FTUEManager::Exists() ||
      FTUEManager::Instance()->InFtueSequence())
    return;
  ClosePopupsOfType<ChatBubblePopupController>();
}

PopupController* UIManager::FindActivePopup(const Class& type) const {
  for (const ActivePopupInfo& entry : _activePopups | std::views::reverse) {
    if (entry.Controller && entry.Controller->GetClass().Is(type)) return entry.Controller.Get();
  }
  return nullptr;
}

bool UIManager::IsHUDClear() const {
  auto isBubble = [](const Class& type) { return type.Is(Class::Of<ChatBubblePopupController>()); };
  // A tutorial's dialogue keeps off taps only once it is open.
  return std::ranges::all_of(_isInstantiating,
                             [&](const auto& opening) {
                               return !opening.second.IsTaken() || isBubble(*opening.first);
                             }) &&
         std::ranges::all_of(_activePopups, [&](const ActivePopupInfo& entry) {
           return !entry.Controller || isBubble(entry.Controller->GetClass()) ||
                  entry.Controller->GetClass().Is(Class::Of<FTUEDialoguePopup>());
         });
}

bool UIManager::IsStillShown(int screen) const {
  return screen == _screen && !(GameManager::Exists() && GameManager::Instance()->IsRestarting());
}

void UIManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) ++_screen;
}

void UIManager::RemoveAllActivePopups(const SceneEvent&) {
  ++_screen;
  std::vector<ActivePopupInfo> all = std::exchange(_activePopups, {});
  for (const ActivePopupInfo& entry : all) {
    if (!entry.Controller) continue;
    if (entry.Controller->Persistent())
      _activePopups.push_back(entry);
    else
      entry.Controller->Object()->Destroy();
  }
}

void UIManager::OnBackButton(const AndroidBackButtonEvent&) {
  if (_blockInputMask & static_cast<unsigned>(BlockInputType::Advertisement)) return;
  for (const ActivePopupInfo& entry : std::vector(_activePopups) | std::views::reverse) {
    if (!entry.Controller ||
        entry.Controller->GetClass().Is(Class::Of<ChatBubblePopupController>()))
      continue;
    return entry.Controller->HandleBackButton();
  }
}
