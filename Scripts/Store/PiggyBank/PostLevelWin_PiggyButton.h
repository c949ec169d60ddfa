#pragma once

#include <functional>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Scripts/App/Core/Notify.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Animator;
class Particles;
class Template;
class Text;
class TweenPath;

/// The piggy bank among the rewards of a win. Only shows coins that fall in; they are already
/// saved.
class PostLevelWin_PiggyButton : public ComponentController {
  FIELDS(ComponentController, _piggyCoinsStartSize, _coinToPiggyPath, _coinToPiggyEnd,
         _coinToPiggyAmountText, _maxCoinsToPiggy, _coinsToPiggySpawnDuration, _piggyCoinSlotPlug,
         _fxCoinBounce, _piggyAnimator, _coinTemplate)

 public:
  void Init(Notify<bool>& isSkipping, Notify<bool>& isPaused);
  /// Calls back once, when the last coin has fallen, or earlier on a skip, a pause or deactivation.
  void Run(std::function<void()> onComplete);
  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;

 protected:
  void OnDeactivated() override { Complete(); }

 private:
  /// How the coins of a win are divided among the falling ones.
  struct Shares {
    int coins = 0, perCoin = 1, remainder = 0;
  };
  Shares SharesOfReward() const;

  Task<> TweenCoinsToPiggy();
  void DropCoin(bool isFilling, bool isLast);
  void TriggerCoinBounce(bool isFilling, bool isLast);
  void ShowSavedCoins(int coins);
  bool IsCutShort() const { return _isSkipping->Value() || _isPaused->Value(); }
  bool AreAllCoinsGone() const;
  void DestroyAllTweeningCoins();
  void Complete();

  Vector3 _piggyCoinsStartSize{1, 1, 1};
  Ref<TweenPath> _coinToPiggyPath;
  Ref<SceneObject> _coinToPiggyEnd, _piggyCoinSlotPlug;
  Ref<Text> _coinToPiggyAmountText;
  int _maxCoinsToPiggy = 10;
  float _coinsToPiggySpawnDuration = 1;  // seconds, for all coins
  Ref<Particles> _fxCoinBounce;
  Ref<Animator> _piggyAnimator;
  Asset<Template> _coinTemplate;

  Notify<bool>*_isSkipping = nullptr, *_isPaused = nullptr;
  std::vector<Ref<SceneObject>> _currentlyTweeningCoins;
  Task<> _tweenCoinsToPiggy;
  std::function<void()> _onComplete;
};
