#pragma once

#include <functional>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/App/Core/Notify.h"

class PostLevelWinRewardComponent;
class Template;

/// Flies what a counter of the win popup shows into the head-up counter above it. However a flight
/// ends (landed, stopped, skipped, paused, hidden), the head-up counter gets its final value, and
/// the completion is called once.
class TweenToPostLevelHud : public Component {
  FIELDS(Component, _tweenTemplate, _targetTransform)

 public:
  /// The three values belong to the module above this component.
  void Init(const Ref<PostLevelWinRewardComponent>& component, Notify<int>& target,
            Notify<bool>& isSkipping, Notify<bool>& isPaused);
  /// Stops a flight that is under way first.
  void TweenToHud(std::function<void()> onTweenCompleted);
  void StopTweening();
  /// Sets both counters as they were at `Init`.
  void ResetAll();

 protected:
  /// Ends when the last item has landed.
  virtual Task<> FlyItems() = 0;
  /// What the head-up counter gains.
  virtual int Gain() const;
  /// Flies one item along the counter's path, with this state of its template. Ends when it has
  /// landed.
  Task<> FlyItem(std::string state);
  void AddToHud(int amount) { _targetValueSetter->SetValue(_targetValueSetter->Value() + amount); }
  PostLevelWinRewardComponent& Counter() const { return *_component; }

  void Tick() override;
  void OnDeactivated() override { StopTweening(); }

 private:
  Task<> RunFlight();
  bool IsInterrupted() const { return IsSkipping->Value() || IsPaused->Value(); }
  void DestroyAllTweenObjects();

  Asset<Template> _tweenTemplate;
  Ref<SceneObject> _targetTransform;

  Ref<PostLevelWinRewardComponent> _component;
  Notify<int>* _targetValueSetter = nullptr;
  Notify<bool>*IsSkipping = nullptr, *IsPaused = nullptr;
  int initialFrom = 0, initialTargetValue = 0;

  bool _isTweening = false;
  int _finalValue = 0;
  std::function<void()> _onCompletedTween;
  std::vector<Ref<SceneObject>> _currentlyTweening;
};

class TweenCoinsToPostLevelHud : public TweenToPostLevelHud {
  FIELDS(TweenToPostLevelHud)

 protected:
  virtual int CurrencyTotalAmount() const;
  virtual AudioIdentifier CoinSound() const { return AudioIdentifier::COIN_SOUND; }
  virtual AudioIdentifier FinalCoinSound() const { return AudioIdentifier::CASH_REGISTER; }
  Task<> FlyItems() override;

 private:
  Task<> FlyCoin(int worth, bool isLast);
};

/// Flies the cake decorator's currency.
class TweenCakeDecoratorAltCoinsToPostLevelHud : public TweenCoinsToPostLevelHud {
  FIELDS(TweenCoinsToPostLevelHud)

 protected:
  int CurrencyTotalAmount() const override;
};

/// Flies the star. In a league the counter shows points, which do not fly.
class TweenStarsToPostLevelHud : public TweenToPostLevelHud {
  FIELDS(TweenToPostLevelHud)

 protected:
  Task<> FlyItems() override;
  int Gain() const override;
};
