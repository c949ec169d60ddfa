#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/LevelFlow/Rewards/RewardBoxes.h"
#include "Scripts/LevelFlow/Rewards/RewardTitles.h"
#include "Scripts/UI/Framework/PopupController.h"

class GiftBoxRewards;
class Text;

struct ProgressionBonusPopupClosedEvent : GameEvent {};

/// How a reward is presented.
struct RewardPresentation {
  RewardOccasion occasion;
  RewardBoxType rewardBox = RewardBoxType::Generic;
  bool skipTweens = false;         ///< the items fade, and the map's display is not opened
  bool hideNotices = false;        ///< of the map's display, while the items wait
  bool skipUpdatingHUD = false;    ///< the coins fly, but their counter is left as it is
  std::function<void()> callback;  ///< called when the popup is destroyed
};

/// The reward popup: a present bursts open, and a tap sends its items to the head-up display. Pays
/// nothing: the caller has already paid.
///   popup->Init(bundle.Reward, {.occasion = {RewardType::Daily}});
class ProgressionBonusPopup : public PopupController {
  FIELDS(PopupController, _messageText, _giftBoxRewards, _line1, _presentBox, _presentBoxLid,
         _titles)
  METHODS(OnUserClick)

 public:
  using RewardType = ::RewardType;
  using RewardBoxType = ::RewardBoxType;

  virtual int MaxSupportedRewardsNum() const { return 7; }
  virtual void Init(const RewardMap& bonusItems, RewardPresentation presentation = {});
  void Init(const std::string& itemKey, int itemCount, RewardPresentation presentation = {}) {
    Init(RewardMap{{itemKey, itemCount}}, std::move(presentation));
  }
  void OnUserClick();
  void OnCancel() override;
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 protected:
  virtual void SetTitleTexts(const RewardOccasion& occasion);
  /// Keeps a picture if its replacement is not on the device.
  void ShowBox(const RewardBoxArt& art, const Ref<Image>& openLid = nullptr);
  void OnDestroyed() override;

 private:
  void LetCoinsWait(const RewardMap& bonusItems);
  void OnItemsLanded();
  void FadeMessage(float to);

  Ref<Text> _messageText, _line1;
  Ref<GiftBoxRewards> _giftBoxRewards;
  Ref<Image> _presentBox, _presentBoxLid;
  RewardTitles _titles;

  RewardPresentation _presentation;
  int _numBonus = 0;
  bool _readyToContinue = false;
};

/// The reward popup with a chest, whose lid has another picture when open.
class ProgressionBonusPopup_TreasureChest : public ProgressionBonusPopup {
  FIELDS(ProgressionBonusPopup, _presentBoxLidOpen)

 public:
  using ProgressionBonusPopup::Init;
  void Init(const RewardMap& bonusItems, RewardPresentation presentation = {}) override;

 private:
  Ref<Image> _presentBoxLidOpen;
};
