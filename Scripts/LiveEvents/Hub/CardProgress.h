#pragma once

#include "Scripts/LiveEvents/Hub/BaseEventCardData.h"

/// The lower part of a card whose event counts won levels: so many of so many, and then the card's
/// own prize.
BaseEventCardData::BottomComponentGeneratorAction WonLevelsOnCard(const std::string& icon, int won,
                                                                  int total);

/// A card's text: "Msg_Card", or "Msg_Card_1" for the event's look 1.
std::string TextOfVariant(const std::string& key, const BaseEventConfig& event);
