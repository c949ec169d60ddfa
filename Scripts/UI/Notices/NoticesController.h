#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/UI/Framework/OnDemand.h"
#include "Scripts/UI/Notices/Notice.h"

struct AuthEvent;
struct IapManagerInitialized;

/// Keeps the two columns of notices in the map's head-up display: makes, orders and removes them. A
/// notice is identified by its kind and, if there are several of a kind, a key. Requests that come
/// while it is being made take effect in their order.
class NoticesController : public Component {
 public:
  INNER_ENUM(EventType, Undefined, DownloadNotice, EndOfContentNotice, LadderEventNotice,
             ProgressEventNotice, ProgressEventNoticeCookieStack, StarterBundleNotice,
             BonusEventNotice, FacebookNotice, PiggyEventNotice, HotStreakEventNotice,
             HotStreakEventNoticeBoosterBonanza, IAPSaleNotice, UnlimtedLivesEventNotice,
             GuildEventNotice, SinglePlayerLeagueEventNotice, TenLayerLadderEventNotice,
             BakingPassEventNotice, LapsedPayerNotice, FirstTryTreasuresNotice,
             InfiniteStreakLeagueNotice, CakeDecoratorNotice)
  FIELDS(Component, _noticeParentLeft, _noticeParentRight)

 public:
  struct DownloadNoticeEvent : GameEvent {
    bool Enable = false;
  };
  struct FacebookNoticeEvent : GameEvent {
    bool Enable = false;
  };
  struct PiggyNoticeEvent : GameEvent {
    bool Enable = false;
  };
  /// Refreshes the piggy bank's notice.
  struct UpdatePiggyNotice : GameEvent {};
  struct IAPSaleNoticeEvent : GameEvent {
    bool Enable = false;
    std::string SalesId;
  };
  // Scripts/Store/OfferNoticeEvents.h
  struct LapsedPayerHUDEvent;
  struct StarterBundleV2HUDEvent;

  /// What is wanted of a notice. The defaults suit nearly all.
  struct Request {
    bool enable = true;
    bool stillAddComponentWhenDisabled = false;
    std::function<void(Notice&)> customInit;  ///< replaces its plain `Init`
    bool forceRefreshExisting = false;        ///< initialises an existing one again
    std::string customKey;
  };

  /// Shows the running offers. Existing notices stay, but must be registered again.
  void Init();
  /// Puts a notice into its column and lets it come out, unless the column is full.
  void RegisterNotice(const Ref<Notice>& notice);
  void RegisterAllNotices();
  void ClearAllNotices();

  /// Shows or removes a notice that exists or is being made.
  void TransitionNotice(EventType type, bool enabled, const std::string& customKey = "");
  /// Like `TransitionNotice`, but makes a missing notice. Classes go by name, so that the
  /// controller need not know them. An unknown class shows nothing.
  void TryInitAndTransitionNotice(const std::string& noticeClass, EventType type, Request request);

  bool NoticeInstanceExists(EventType type, const std::string& customKey = "") const;
  template <class T>
  Ref<T> GetNotice() const {
    for (const auto& [key, notice] : _allNotices) {
      if (auto* found = dynamic_cast<T*>(notice.Get().OrNull())) return found;
    }
    return nullptr;
  }
  int GetNoticeCountRight() const;
  static bool IsIAPSaleEnabled(const std::string& saleId);

 protected:
  void OnActivated() override;

 private:
  using Bring = OnDemand<Notice>::Bring;

  static std::string KeyOf(EventType type, const std::string& customKey);
  /// Without `bring`, no notice is made.
  void Ask(const std::string& key, bool enabled, Bring bring = {});
  void Transition(const std::string& key, const Ref<Notice>& notice, bool enabled);
  void Load(const Class& type, std::function<void(Notice&)> customInit,
            Completion<Ref<Notice>> arrived);

  // NoticesOfOffers.cpp
  void ShowRunningSales();
  void ShowStarterBundles();
  void RefreshFacebookNotice(bool mayShow = true);
  void OnDownloadEvent(const DownloadNoticeEvent& event);
  void OnFacebookEvent(const FacebookNoticeEvent& event);
  void OnPiggyEvent(const PiggyNoticeEvent& event);
  void OnIAPSaleEvent(const IAPSaleNoticeEvent& event);
  void OnStarterBundleV2Event(const StarterBundleV2HUDEvent& event);
  void OnLapsedPayerEvent(const LapsedPayerHUDEvent& event);
  void OnAuthEvent(const AuthEvent& event);
  void OnProductsKnown(const IapManagerInitialized&) { ShowRunningSales(); }

  Ref<SceneObject> _noticeParentLeft, _noticeParentRight;
  std::vector<Ref<Notice>> _noticesLeft, _noticesRight;  // from the top
  std::map<std::string, OnDemand<Notice>> _allNotices;
  std::set<std::string> _salesShown;  // since `Init`
};
