#pragma once

#include "Scripts/UI/Notices/Notice.h"
#include "Scripts/UI/Notices/NoticesController.h"

class Image;
class Rectangle;
class Text;
struct PlayerDataLoadedEvent;
struct PlayerInventoryUpdatedEvent;

/// The piggy bank on the map, with its coins.
class PiggyEventNotice : public Notice {
  FIELDS(Notice, _totalText, _piggyIcon, _piggyEmptyIcon, _bubbleRectTrans, _bubblePosX,
         _bubblePosXFull, _coinObject)
  METHODS(OnButtonPressed)

 public:
  void Init() override;
  void OnButtonPressed();

 protected:
  void OnActivated() override;

 private:
  void RefreshIcon();
  void OnUpdate(const NoticesController::UpdatePiggyNotice& event) { RefreshIcon(); }
  void OnInventoryUpdated(const PlayerInventoryUpdatedEvent& event) { RefreshIcon(); }
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event) { RefreshIcon(); }

  Ref<Text> _totalText;
  Ref<SceneObject> _piggyIcon, _piggyEmptyIcon, _coinObject;
  Ref<Rectangle> _bubbleRectTrans;
  float _bubblePosX = 0, _bubblePosXFull = 0;
};
