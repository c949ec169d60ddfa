#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/App/Core/BoosterType.h"

class AdAddon;
class BoosterButtonComponent;
struct PlayerInventoryUpdatedEvent;

/// The booster bar of the level's head-up display: a button for each kind that the level allows.
class BoosterSetWidget : public Component {
  FIELDS(Component, _bottomButtons)

 public:
  /// Ends when all buttons are made or have failed. The lowest kinds come first; kinds without a
  /// place are left out.
  Task<> Init(std::vector<BoosterType> boosters);
  void ButtonCleanup();
  Ref<BoosterButtonComponent> GetBoosterButtonComponent(BoosterType type) const;
  void EnableAllBoosterButtons(bool enable);
  void RefreshAllBoosterButtons();
  void OnWatchAdClick();
  void TryRequestAd();

 protected:
  void OnCreated() override;

 private:
  void OnPlayerInventoryUpdated(const PlayerInventoryUpdatedEvent&) { RefreshAllBoosterButtons(); }
  template <class Action, class... Arguments>
  void ForEachButton(Action action, const Arguments&... arguments) const;

  std::vector<Ref<SceneObject>> _bottomButtons;  // the places
  Ref<AdAddon> _adAdon;
  std::vector<Ref<BoosterButtonComponent>> _boosterButtonComponents;
};
