#pragma once

#include <vector>

#include "Scripts/UI/Framework/PopupController.h"

class Particles;
class Text;

/// Lets the player break the piggy bank, and counts its coins. The purchase has already paid them.
class PiggyRewardsPopupController : public PopupController {
 public:
  enum class PiggyState { Init, ReadyToBreak, ReadyToContinue, Tween, Exit };
  FIELDS(PopupController, _coinsCountText, _hardCurrencyAmount, _energyAmount, _bonusPfx,
         _updateCoinCountDelay, _updateCoinCountDuration, _maxCoinsToHud)
  METHODS(OnUserClick)

 public:
  /// Calls back when the popup is destroyed.
  void Init(int amount, std::function<void()> callback = {});
  void OnUserClick();
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;

 protected:
  void HandleBackSoftButton() override { OnUserClick(); }
  void OnDestroyed() override;

 private:
  Task<> CountCoins();
  void ShowRealBalances();

  Ref<Text> _coinsCountText, _hardCurrencyAmount, _energyAmount;
  std::vector<Ref<Particles>> _bonusPfx;
  float _updateCoinCountDelay = 0, _updateCoinCountDuration = 1;  // seconds
  int _maxCoinsToHud = 20;                                        // steps of the count

  PiggyState _piggyState = PiggyState::Init;
  int _coinsRewarded = 0, _totalCoinsBeforeReward = 0, _totalCoinsWithReward = 0;
  Task<> _coinCounterRoutine;
  std::function<void()> _callback;
};
