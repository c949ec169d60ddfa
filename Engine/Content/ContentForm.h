#pragma once

#include "Engine/Content/ContentCheck.h"
#include "Engine/Data/Records.h"

/// Checks the values of a kind by reading them as a T. For .cpp files:
///   const ContentForm<WelcomeBackFeature::Config> welcomeBackForm("remote/welcomeBack");
template <class T>
class ContentForm : ContentUse {
 public:
  explicit ContentForm(std::string_view kind) : ContentUse(kind, Read) {}

  static void Read(const Value& value) {
    T read{};
    Reading reading;
    TypeOf<T>().Read(value, &read, reading);
  }
};

/// Makes the names of an enumeration a kind, for text fields that name its values:
///   const ContentEnum<CommandQueue::CommandType> commandTypes("type of command");
template <NamedEnum E>
class ContentEnum : ContentNames {
 public:
  explicit ContentEnum(std::string_view kind)
      : ContentNames(kind, [] {
          std::set<std::string> names;
          for (const EnumNames::Entry& entry : NamesOf(E()).All()) names.emplace(entry.name);
          return names;
        }) {}
};
