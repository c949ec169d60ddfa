#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/UI/Notices/EventManagerEvent.h"

struct BaseEventConfig;

/// The card of one event in the events hub. Its family makes it each time the hub lists its cards.
struct BaseEventCardData {
  /// Builds the family's own part of the card, such as its progress, in `container`.
  using BottomComponentGeneratorAction = std::function<void(const Ref<SceneObject>& container)>;
  static constexpr std::int64_t NoCountdown = -1;

  bool ShowNewCardAlert = false;  ///< puts the card before those without it
  EventManagerEvent EventType = EventManagerEvent::CupcakeLeague;
  std::string Title, Description, ButtonText;  ///< keys of texts
  std::int64_t EndTimeUtc = 0;                 ///< in milliseconds since 1970, or `NoCountdown`
  std::string Icon;                            ///< a content id
  std::function<void()> ButtonAction;          ///< no button if empty
  std::shared_ptr<const BaseEventConfig> EventConfig;
  BottomComponentGeneratorAction BottomComponentGenerator;

  /// Below 0 if this card comes before the other. Cards of events come first.
  int CompareTo(const BaseEventCardData& other) const;
};
