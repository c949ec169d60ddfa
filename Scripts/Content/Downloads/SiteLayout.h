#pragma once

#include <string>

#include "Engine/Data/Enum.h"

ENUM(DownloadType, HostingVersion, Manifest, AssetBundle, Data, Video)

/// Where each kind of file lies on the hosting site.
namespace SiteLayout {

/// Also the name of the platform's manifest.
constexpr const char* Platform = "android";

/// The engine version for which bundles are built.
std::string EngineVersion();
/// Below the site's root.
std::string PathOf(const std::string& fileName, DownloadType type);
/// Names come from downloaded tables and remote values, and become addresses and paths. Only data
/// files may lie in sub-folders.
bool IsAllowed(const std::string& fileName, DownloadType type);

}  // namespace SiteLayout
