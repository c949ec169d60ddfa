#include "Backend/Site/HostedContent.h"

#include <filesystem>
#include <map>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace fs = std::filesystem;

namespace {

ContentReader OfFile(std::string place) {
  return [place = std::move(place)] {
    return ContentFile{place, Files::Read(Files::Packaged(place)).value_or("")};
  };
}

}  // namespace

void HostedContent::Add() {
  const Value bundles =
      ParseJson(Files::Read(Files::Packaged("Hosted/Bundles.json")).value_or("{}"));
  for (const auto& [name, bundle] : bundles.Entries()) {
    std::map<std::string, ContentReader> files;
    for (const auto& [path, source] : bundle["files"].Entries()) {
      for (const std::string& file : Files::List(Files::Packaged(source.ToText())))
        files[path + "/" + file] = OfFile(source.ToText() + "/" + file);
    }
    ContentFiles::AddReaders(name, std::move(files));
  }
}
