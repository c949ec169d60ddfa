#pragma once

#include <functional>
#include <string>

namespace Device {

/// `opener` gets every address that `OpenLink` accepts. If it returns true, the system does not get
/// the address.
void SetLinkOpener(std::function<bool(const std::string& url)> opener);

}  // namespace Device
