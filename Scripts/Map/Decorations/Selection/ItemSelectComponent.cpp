#include "Scripts/Map/Decorations/Selection/ItemSelectComponent.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectEvents.h"

REGISTER(ItemSelectComponent)

void ItemSelectComponent::Init(int id, const Asset<Sprite>& sprite, const std::string& itemName,
                               Callback onSelect) {
  _configId = id;
  _itemName = itemName;
  _onSelectCallback = std::move(onSelect);
  _image->SetSprite(WithoutRoom(sprite));
  SetChosen(false);
}

void ItemSelectComponent::OnSelect() {
  if (_onSelectCallback) _onSelectCallback(this);
  Events::Raise(ItemSelectedEvent{{}, _configId, _itemName});
}
