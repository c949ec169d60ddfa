#pragma once

#include <optional>
#include <vector>

#include "Scripts/App/Core/AdReward.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/UI/Framework/ComponentController.h"

class BoosterSetWidget;
struct BoardHUDUpdateEvent;

/// One button of the booster bar. Selects and deselects its booster. If the player has none, offers
/// a pack for coins or an advertisement.
class BoosterButtonComponent : public ComponentController {
  FIELDS(ComponentController, _itemImage, _backing, _backingStates, _plusSignImage, _adImage,
         _numberBackingImage, _boosterCountText, _boosterActiveEffects, _animator, _iconAnimator)
  METHODS(OnBoosterButtonPressed)

 public:
  void Init(BoosterType type, Ref<BoosterSetWidget> bar);
  void Init() override;
  /// Shows how many the player has, or how to get more.
  void Refresh();
  void OnBoosterButtonPressed();
  BoosterType BoosterButtonType() const { return _boosterType; }
  bool BoosterStateOn() const { return _buttonOn; }

  void OnAdReady(const AdReward& rewardMap);
  void OnAdGone();
  // Called on every button; the one pressed last takes the reward.
  void OnAdRewarded(const AdReward& rewardMap);
  void OnAdClosed(const std::optional<AdReward>& rewardMap);
  void OnNotEligibleAnymore();

 protected:
  void OnDestroyed() override;

 private:
  int Count() const;
  void ShowCount();
  void SetState(bool selected);
  void EnableButton(bool enable);
  bool Listens() const { return _boardListens && IsEnabled(); }
  /// Also called after a purchase or an advertisement, whatever the board does then.
  void Press();
  void OfferPack();
  void OfferAd();
  bool IsAdTheOnlyWay() const;
  bool OffersAd() const { return _adReady && IsAdTheOnlyWay(); }

  void OnBoosterUIEvent(const BoosterUIEvent& event);
  void OnBoosterEvent(const BoosterEvent& event);
  void OnHUDUpdate(const BoardHUDUpdateEvent& event);

  Ref<Image> _itemImage, _backing, _plusSignImage, _adImage, _numberBackingImage;
  std::vector<Asset<Sprite>> _backingStates;  // unselected, selected
  Ref<Text> _boosterCountText;
  Ref<SceneObject> _boosterActiveEffects;
  Ref<Animator> _animator, _iconAnimator;

  Ref<BoosterSetWidget> _bar;
  Ref<Button> _button;
  BoosterType _boosterType = BoosterType::INVALID;
  Owner<Booster> _booster;
  bool _buttonOn = false, _boardListens = false;
  double _lastPress = -1;  // by a finger
  bool _adReady = false, _notEligibleAnymore = false;
  AdReward _adRewardMap;
};
