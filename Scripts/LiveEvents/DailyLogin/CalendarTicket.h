#pragma once

#include <functional>
#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Image;
class ItemDisplayAddon;
class Particles;
class Text;
class Material;
struct Sprite;

/// One day of a login calendar. Past days show in grey what they paid, today stands out, and later
/// days stay wrapped. Days count from 0.
class CalendarTicket : public ComponentController {
  FIELDS(ComponentController, _dayText, _monotoneImageMat, _monotoneTextMat, _rewardImage,
         _countText, _ticketOverlay, _todayTicketSprite, _pastMark, _particles, _animator)

 public:
  /// For today's ticket only.
  void PlayReward();
  void CleanParticles();

 protected:
  void ShowDay(int ticketDay, int today, const RewardMap& rewards);
  virtual void ShowToday(const RewardMap& rewards) { GetSingleReward(rewards); }
  /// There is room for one item.
  void GetSingleReward(const RewardMap& rewards);
  void StandOut();

  Ref<Image> _rewardImage;

 private:
  Ref<Text> _dayText, _countText;
  Asset<Material> _monotoneImageMat;
  std::string _monotoneTextMat;  // a row of Data/TextStyles.json
  Ref<Image> _ticketOverlay;
  Asset<Sprite> _todayTicketSprite;
  Ref<SceneObject> _pastMark;
  std::vector<Ref<Particles>> _particles;
  Ref<Animator> _animator;  // off until it plays
};

/// A day of the seven-day calendar.
class CalendarTicketComponent : public CalendarTicket {
  FIELDS(CalendarTicket, _itemDisplay)

 public:
  using CalendarTicket::Init;
  void Init(int ticketDay, int today, const RewardMap& rewardMap, std::function<void()> callback);
  /// Sends all shown items to the head-up display. False if the ticket shows only one.
  bool TweenItemDisplay(const Ref<SceneObject>& parent, std::function<void()> onComplete);

 protected:
  void ShowToday(const RewardMap& rewards) override;

 private:
  Ref<ItemDisplayAddon> _itemDisplay;  // of all items, if there is room
};

/// A day of the thirty-day calendar. Some days bring a present.
class CalendarTicketSmallComponent : public CalendarTicket {
  FIELDS(CalendarTicket, _presentImage, _reweardPopupDelay, _highlight, _specialPresents)

 public:
  static constexpr int NoPresent = -1;

  using CalendarTicket::Init;
  /// Calls back when today's reward has been presented.
  void Init(int ticketDay, int today, const RewardMap& rewardMap, int specialPresentIdx,
            std::function<void()> callback);
  void OpenRewardPopup() const;

  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;

 protected:
  void ShowToday(const RewardMap& rewards) override;

 private:
  Task<> CallBackAfterDelay();

  Ref<Image> _presentImage;
  float _reweardPopupDelay = 0;  // seconds
  Ref<SceneObject> _highlight;
  std::vector<Asset<Sprite>> _specialPresents;

  int _specialPresentIdx = NoPresent;
  RewardMap _rewardMap;
  std::function<void()> _callback;
};
