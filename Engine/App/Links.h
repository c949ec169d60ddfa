#pragma once

#include <functional>
#include <string>

namespace Device {

/// Is offered every address that `OpenLink` accepts; those that it takes never reach the system.
void SetLinkOpener(std::function<bool(const std::string& url)> opener);

}  // namespace Device
