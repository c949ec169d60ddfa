#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"

class EventFamily;
struct Sprite;

/// The card of a family's current event, for the family to complete. `texts` are "Msg_Card" for
/// "Msg_Card_Title" and "Msg_Card_Description".
std::shared_ptr<BaseEventCardData> CardOf(const EventFamily& family, const std::string& texts);

/// The same with texts for each look of the event: "Msg_Card_Title_1" for look 1.
std::shared_ptr<BaseEventCardData> CardOfLook(const EventFamily& family, const std::string& texts);

/// So many of so many, between two pictures.
void AddBarToCard(const Ref<SceneObject>& place, const Asset<Sprite>& objective,
                  const Asset<Sprite>& reward, int done, int total);

/// The lower part of a card whose event counts won levels: so many of so many, and then the card's
/// own prize.
BaseEventCardData::BottomComponentGeneratorAction WonLevelsOnCard(const std::string& icon, int won,
                                                                  int total);
