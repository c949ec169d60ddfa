#include "Backend/Site/HostedContent.h"

#include <filesystem>
#include <map>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Storage/Files.h"

namespace fs = std::filesystem;

namespace {

ContentReader OfFile(std::string place) {
  return [place = std::move(place)] {
    return ContentFile{place, Files::Read(Files::Packaged(place)).value_or("")};
  };
}

/// Includes those in subfolders: texts have one for each language.
std::vector<std::string> FilesIn(const std::string& source) {
  const fs::path folder = Files::Packaged(source);
  std::vector<std::string> files;
  std::error_code error;
  for (fs::recursive_directory_iterator at(folder, error), end; !error && at != end;
       at.increment(error)) {
    if (at->is_regular_file()) files.push_back(at->path().lexically_relative(folder));
  }
  return files;
}

Value Bundles() { return OfFile("Hosted/Bundles.json")().ParseJson(); }

bool IsThere(const std::string& source) {
  return source.starts_with("build/") || Files::Exists(Files::Packaged(source));
}

const ContentRule table(HostedContent::Rule, [](ContentCheck& check) {
  for (const auto& [name, bundle] : Bundles().Entries()) {
    for (const auto& [path, source] : bundle["files"].Entries()) {
      if (!IsThere(source.ToText())) check.Complain(source, "there is no " + source.ToText());
    }
  }
});

}  // namespace

bool HostedContent::Add() {
  const Value bundles = Bundles();
  bool isWhole = bundles.IsMap();
  for (const auto& [name, bundle] : bundles.Entries()) {
    std::map<std::string, ContentReader> files;
    for (const auto& [path, source] : bundle["files"].Entries()) {
      isWhole &= IsThere(source.ToText());
      for (const std::string& file : FilesIn(source.ToText()))
        files[path + "/" + file] = OfFile(source.ToText() + "/" + file);
    }
    ContentFiles::AddReaders(name, std::move(files));
  }
  return isWhole;
}
