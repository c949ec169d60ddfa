#include "Scripts/UI/Notices/NoticesController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/Analytics/Interface/InterfaceAnalytics.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/LiveEvents/Hub/GlobalEventManager.h"
#include "Scripts/Store/OfferNoticeEvents.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(NoticesController)

namespace {

constexpr std::size_t MaxHolderLimit = 8;

void InitNotice(Notice& notice, const std::function<void(Notice&)>& customInit) {
  if (customInit)
    customInit(notice);
  else
    notice.Init();
}

}  // namespace

void NoticesController::Init() {
  _noticesLeft.clear();
  _noticesRight.clear();
  _salesShown.clear();
  Events::AddListener(this, &NoticesController::OnStarterBundleV2Event);
  RefreshFacebookNotice();
  OnPiggyEvent({});
  ShowRunningSales();
  ShowStarterBundles();
}

// The columns.

void NoticesController::RegisterNotice(const Ref<Notice>& notice) {
  bool isLeft = notice->Side() == Notice::SidePreference::Left;
  std::vector<Ref<Notice>>& column = isLeft ? _noticesLeft : _noticesRight;
  std::erase_if(column, [](const Ref<Notice>& listed) { return !listed; });
  if (std::ranges::find(column, notice) == column.end()) column.push_back(notice);
  std::ranges::stable_sort(column, {},
                           [](const Ref<Notice>& listed) { return listed->Priority(); });

  notice->RootTransform()->SetParent(isLeft ? _noticeParentLeft : _noticeParentRight, false);
  bool isBelowHubButtons = isLeft && GlobalEventManager::Instance().IsUserElegible();
  for (int place = 0; const Ref<Notice>& listed : column) {
    if (isBelowHubButtons)
      listed->RootTransform()->MoveToFront();
    else
      listed->RootTransform()->SetIndex(place++);
  }

  if (column.size() > MaxHolderLimit)
    return DebugLog::LogWarning(Format("Too many notices {0}", column.size()));
  notice->DelayedEnter();
}

void NoticesController::RegisterAllNotices() {
  std::vector<Ref<Notice>> notices;
  for (const auto& [key, notice] : _allNotices) {
    if (notice.Get()) notices.push_back(notice.Get());
  }
  // Visible notices go first, or one that found its column full would now come out as well.
  std::ranges::stable_partition(notices,
                                [](const Ref<Notice>& notice) { return notice->Active(); });
  for (const Ref<Notice>& notice : notices) RegisterNotice(notice);
}

void NoticesController::ClearAllNotices() {
  for (auto& [key, slot] : _allNotices) {
    slot.Then([](const Ref<Notice>& notice) {
      if (notice) UIManager::Instance()->ReleaseComponent(notice->Object());
    });
  }
  _noticesLeft.clear();
  _noticesRight.clear();
}

int NoticesController::GetNoticeCountRight() const {
  return static_cast<int>(std::ranges::count_if(
      _noticesRight, [](const Ref<Notice>& notice) { return static_cast<bool>(notice); }));
}

// Requests.

std::string NoticesController::KeyOf(EventType type, const std::string& customKey) {
  return ToText(type) + customKey;
}

bool NoticesController::NoticeInstanceExists(EventType type, const std::string& customKey) const {
  auto found = _allNotices.find(KeyOf(type, customKey));
  return found != _allNotices.end() && found->second.Get();
}

void NoticesController::TransitionNotice(EventType type, bool enabled,
                                         const std::string& customKey) {
  Ask(KeyOf(type, customKey), enabled);
}

void NoticesController::TryInitAndTransitionNotice(const std::string& noticeClass, EventType type,
                                                   Request request) {
  std::string key = KeyOf(type, request.customKey);
  if (request.forceRefreshExisting) {
    _allNotices[key].Then([init = request.customInit](const Ref<Notice>& existing) {
      if (existing) InitNotice(*existing, init);
    });
  }
  const Class* found = Class::Find(noticeClass);
  bool mayBeMade = found && (request.enable || request.stillAddComponentWhenDisabled);
  if (!mayBeMade) return Ask(key, request.enable);
  Ask(key, request.enable,
      Bind([this, found, init = request.customInit](Completion<Ref<Notice>> arrived) {
        Load(*found, init, arrived);
      }));
}

void NoticesController::Load(const Class& type, std::function<void(Notice&)> customInit,
                             Completion<Ref<Notice>> arrived) {
  UIManager::Instance()->AddComponent(type, Object(), {},
                                      [customInit, arrived](Ref<ComponentController> component) {
                                        auto* notice = dynamic_cast<Notice*>(component.OrNull());
                                        if (notice) InitNotice(*notice, customInit);
                                        arrived(notice);
                                      });
}

void NoticesController::Ask(const std::string& key, bool enabled, Bring bring) {
  _allNotices[key].Want(std::move(bring), Bind([this, key, enabled](const Ref<Notice>& notice) {
                          if (notice) Transition(key, notice, enabled);
                        }));
}

void NoticesController::Transition(const std::string& key, const Ref<Notice>& notice,
                                   bool enabled) {
  if (enabled) {
    RegisterNotice(notice);
  } else {
    std::erase(_noticesLeft, notice);
    std::erase(_noticesRight, notice);
    notice->DelayedExit();
    _allNotices[key].Forget();
  }
  AnalyticsManager::RecordNoticeEvent(key, enabled);
}
