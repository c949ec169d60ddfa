#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/LevelFlow/LevelLook.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Text;
struct PlayerInventoryUpdatedEvent;
struct PlayerUnlimitedBoosterUpdatedEvent;

/// A locked booster slot was tapped.
struct PreLevelBoosterToolTipEvent : GameEvent {
  int UnlocksAtLevel = 0;
};

/// A booster that the player may take into a level, with their stock, an offer to buy some, or the
/// time for which it is free. A slot without a booster is locked.
class PrelevelBoosterComponent : public ComponentController {
  FIELDS(ComponentController, _button, _backing, _boosterImage, _lock, _unlockText, _plus, _count,
         _countText, _checkmark, _unlimited, _unlimitedTimerText, _unlimitedTooltip)
  METHODS(ToggleSelected)

 public:
  void Init(BoosterType type, int levelId, MetaGameMode metaGameMode, int unlocksAtLevel);
  void ToggleSelected();
  void UpdateButton(bool selected);
  /// A locked slot stays disabled.
  void EnableInteraction(bool enable);
  /// Changes to the unlimited kind while its time runs, else to the plain one.
  void RefreshBoosterType();

  BoosterType Type() const { return _boosterType; }
  bool IsLocked() const { return _boosterType == BoosterType::INVALID; }
  bool Selected() const;
  int Balance() const;

 protected:
  void OnActivated() override;
  void OnAppPause(bool paused) override;
  void Tick() override { ShowTimeLeft(); }

 private:
  void Lock();
  void ShowTimeLeft();
  void ExplainUnlimited();
  void OfferToBuy();
  void ProcessUnlimitedBoosterUpdate();
  void OnInventoryUpdated(const PlayerInventoryUpdatedEvent& event) { UpdateButton(_selected); }
  void OnUnlimitedBoosterUpdated(const PlayerUnlimitedBoosterUpdatedEvent& event);

  Ref<Button> _button;
  Ref<Image> _backing, _boosterImage;
  Ref<SceneObject> _lock, _plus, _count, _checkmark, _unlimited;
  Ref<Text> _unlockText, _countText, _unlimitedTimerText;
  Asset<Template> _unlimitedTooltip;

  BoosterType _boosterType = BoosterType::INVALID;
  bool _selected = false;
  int _unlocksAtLevel = 0;
  LevelLook _look = LevelLook::Plain;
};
