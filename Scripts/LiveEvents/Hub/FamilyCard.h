#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"

class EventFamily;
struct Sprite;

/// The card of a family's current event, for the family to complete. `texts` is "Msg_Card" for the
/// keys "Msg_Card_Title" and "Msg_Card_Description".
std::shared_ptr<BaseEventCardData> CardOf(const EventFamily& family, const std::string& texts);

/// Like `CardOf`, but with texts for each look of the event: "Msg_Card_Title_1" for look 1.
std::shared_ptr<BaseEventCardData> CardOfLook(const EventFamily& family, const std::string& texts);

/// Adds a progress bar between two pictures.
void AddBarToCard(const Ref<SceneObject>& place, const Asset<Sprite>& objective,
                  const Asset<Sprite>& reward, int done, int total);

/// Builds the lower part of a card whose event counts won levels: a progress bar that ends at the
/// card's icon.
BaseEventCardData::BottomComponentGeneratorAction WonLevelsOnCard(const std::string& icon, int won,
                                                                  int total);
