#pragma once

#include <functional>

#include "Scripts/Map/Decorations/Selection/ItemSelectEvents.h"
#include "Scripts/UI/Framework/ComponentController.h"

class Image;

/// Fills a ring where a finger rests on something that can be chosen.
class ItemSelectTimer : public ComponentController {
  FIELDS(ComponentController, _image, _bgImage)

 public:
  /// The callback comes when the ring is full. It may be empty.
  void Init(Vector2 screenPosition, std::function<void()> callback);

 protected:
  void OnCreated() override;

 private:
  Task<> Fill(std::function<void()> callback);
  void OnItemSelectTimer(const ItemSelectTimerEvent& event);

  Ref<Image> _image, _bgImage;
};
