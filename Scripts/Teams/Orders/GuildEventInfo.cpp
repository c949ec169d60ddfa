#include "Scripts/Teams/Orders/GuildEventInfo.h"

#include "Engine/Data/Register.h"
#include "Scripts/LevelFlow/PreLevel/InfoEventHandler.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Orders/OrderSign.h"

REGISTER(GuildEventInfo)

void GuildEventInfo::OnActivated() {
  Events::AddListenerWhileActive(this, &GuildEventInfo::OnEventUpdate);
}

void GuildEventInfo::Init(InfoEventHandler* handler) {
  _sign->Show();
  Show(
      PlayerEventManager::Get<TeamEventManager>(),
      [handler] { handler->OnGuildEventInfoPressed(); }, OrderSign::EndTime);
}

void GuildEventInfo::OnEventUpdate(const TeamEventDataUpdate&) { _sign->Show(); }
