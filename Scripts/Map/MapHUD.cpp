#include "Scripts/Map/MapHUD.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/MetaGameModeUtils.h"
#include "Scripts/Data/PlayerPersistenceManager.h"

REGISTER(MapHUD)

void MapHUD::OnActivated() {
  Events::AddListenerWhileActive(this, &MapHUD::OnPlayerUpdated<PlayerLivesUpdatedEvent>);
  Events::AddListenerWhileActive(this, &MapHUD::OnPlayerUpdated<PlayerInventoryUpdatedEvent>);
  ShowBelongings();
}

void MapHUD::ShowBelongings() {
  if (!PlayerPersistenceManager::Exists()) return;
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  _lives->SetText(ToText(player->CurrentLives()));
  _coins->SetText(ToText(player->HardCurrencyBalance()));
  _stars->SetText(ToText(player->EnergyBalance()));
}

void MapHUD::OnLivesClicked() { MetaGameModeUtils::OpenLifeRefillPopup(); }
