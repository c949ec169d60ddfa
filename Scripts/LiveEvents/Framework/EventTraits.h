#pragma once

#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/LiveEvents/Framework/EventFamily.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"

/// Describes a family by its kinds of configuration and of update event. For .cpp files.
template <class Config, class Update>
EventFamilyTraits EventTraitsOf(const char* configKey, FeatureGates::FeatureType feature,
                                NoticePlacement placement) {
  static const std::string configName = ReadableName(typeid(Config).name());
  return {
      .configKey = configKey,
      .configName = configName.c_str(),
      .feature = feature,
      .placement = placement,
      .newConfig = []() -> std::shared_ptr<BaseEventConfig> { return std::make_shared<Config>(); },
      .fillConfig =
          [](BaseEventConfig& config, const Value& members) {
            DataConverter::FromDictionary(static_cast<Config&>(config), members);
          },
      .raiseUpdate =
          [](const EventConfig& event) {
            Update update;
            if constexpr (std::is_base_of_v<EventFamilyUpdate, Update>)
              update.RelatedEventConfig = event;
            Events::Raise(update);
          },
  };
}
