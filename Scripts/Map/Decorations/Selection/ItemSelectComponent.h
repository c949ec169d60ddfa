#pragma once

#include <functional>
#include <string>

#include "Engine/Drawing/Sprite.h"
#include "Engine/Interface/Parts.h"
#include "Scripts/UI/Framework/ComponentController.h"

/// A cell with one of the things to choose from.
class ItemSelectComponent : public ComponentController {
  FIELDS(ComponentController, _image, _button, _chosenMark)
  METHODS(OnSelect)

 public:
  using Callback = std::function<void(const Ref<ItemSelectComponent>&)>;
  void Init(int id, const Asset<Sprite>& sprite, const std::string& itemName, Callback onSelect);
  void OnSelect();
  void SetInteractive(bool interactive) { _button->SetInteractable(interactive); }
  void SetChosen(bool chosen) { _chosenMark->SetActive(chosen); }

  int ConfigId() const { return _configId; }
  const std::string& ItemName() const { return _itemName; }
  const Ref<::Button>& Button() const { return _button; }

 private:
  Ref<Image> _image;
  Ref<::Button> _button;
  Ref<SceneObject> _chosenMark;
  int _configId = 0;
  std::string _itemName;
  Callback _onSelectCallback;
};
