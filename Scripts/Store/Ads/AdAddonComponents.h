#pragma once

#include "Engine/Core/Signal.h"
#include "Scripts/Store/Ads/AdEvents.h"
#include "Scripts/UI/Lists/ListItemComponent.h"

class Text;

/// A cell that offers to watch an advertisement.
class IAdAddonComponent {
 public:
  virtual ~IAdAddonComponent() = default;

  virtual void Init(const AdsManagerUpdateEvent& adEvent) = 0;
  virtual void Disappear() = 0;

  Signal<> onClick;
};

/// The plain cell, such as the one at the map's play button.
class AdItemComponent : public ComponentController, public IAdAddonComponent {
  FIELDS(ComponentController)
  METHODS(OnPressed)

 public:
  void Init(const AdsManagerUpdateEvent& adEvent) override { ComponentController::Init(); }
  void Disappear() override { Object()->Destroy(); }
  void OnPressed();

 protected:
  void OnDestroyed() override { onClick.Clear(); }
};

/// The store's cell, with the coins that the advertisement pays.
class StoreAdItemComponent : public AdItemComponent {
  FIELDS(AdItemComponent, _quantity)

 public:
  void Init(const AdsManagerUpdateEvent& adEvent) override;

 private:
  Ref<Text> _quantity;
};

/// A row of the quest list.
class AdListItemComponent : public ListItemComponent, public IAdAddonComponent {
  FIELDS(ListItemComponent)
  METHODS(OnPressed)

 public:
  void Init(const AdsManagerUpdateEvent& adEvent) override;
  void Disappear() override { DelayCollapse(); }
  void OnPressed();

 protected:
  void OnDestroyed() override { onClick.Clear(); }

 private:
  AdPlacement _placement = AdPlacement::NONE;
};

/// An `AdListItemComponent` was pressed. Its list ignores further presses.
struct AdListItemPressedEvent : GameEvent {};
