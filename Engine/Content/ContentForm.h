#pragma once

#include "Engine/Content/ContentCheck.h"
#include "Engine/Data/Records.h"

/// Says what values of a kind are read as, for who checks the content. For .cpp files:
///   const ContentForm<WelcomeBackFeature::Config> welcomeBackForm("remote/welcomeBack");
template <class T>
class ContentForm : ContentUse {
 public:
  explicit ContentForm(std::string_view kind)
      : ContentUse(kind, [](const Value& value) {
          T read{};
          Reading reading;
          TypeOf<T>().Read(value, &read, reading);
        }) {}
};
