#include "Scripts/Content/Downloads/FileVersion.h"

#include "Engine/Content/Checksum.h"

namespace {

/// Lengths of versions in the tables of data files, and in the bundles' manifest.
constexpr std::size_t DataLength = 12, ManifestLength = 32;

bool IsChecksum(std::string_view version) {
  return (version.size() == DataLength || version.size() == ManifestLength) &&
         version.find_first_not_of("0123456789abcdef") == version.npos;
}

}  // namespace

std::string VersionOfFile(std::string_view bytes, const std::string& wanted) {
  return IsChecksum(wanted) ? ChecksumOf(bytes).substr(0, wanted.size()) : wanted;
}
