#pragma once

#include <string>

#include "Engine/Network/FileWeb.h"

/// The static site from which content is downloaded, and the way to it. Ours is `Backend/Site`.
class HostingSite : public FileWeb {
 public:
  static HostingSite& Instance();

  /// Its address, without a slash at the end.
  virtual std::string Root() const = 0;
};
