#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "Engine/Scene/SceneObject.h"
#include "Scripts/UI/Notices/EventManagerEvent.h"

struct BaseEventConfig;

/// What the events hub shows of one event. A family of events fills it each time the hub lists it.
struct BaseEventCardData {
  /// Builds the family's own part of the card, such as its progress, in the place that it is given.
  using BottomComponentGeneratorAction = std::function<void(const Ref<SceneObject>& container)>;
  static constexpr std::int64_t NoCountdown = -1;

  bool ShowNewCardAlert = false;  ///< puts it before those without
  EventManagerEvent EventType = EventManagerEvent::CupcakeLeague;
  std::string Title, Description, ButtonText;  ///< keys of texts
  std::int64_t EndTimeUtc = 0;                 ///< in milliseconds since 1970, or `NoCountdown`
  std::string Icon;                            ///< a content id
  std::function<void()> ButtonAction;          ///< without one there is no button
  std::shared_ptr<const BaseEventConfig> EventConfig;
  BottomComponentGeneratorAction BottomComponentGenerator;

  /// Below 0 when this card stands before the other. Those of an event come first.
  int CompareTo(const BaseEventCardData& other) const;
};
