/*
 * Reads the layer names from the content once and turns names into numbers and back. A sorting
 * layer's number is its place in the file's list, while a render layer has its number written
 * beside its name.
 */
#include "Engine/Drawing/Layers.h"

#include <string>
#include <vector>

#include "Engine/Content/ContentFiles.h"

namespace Layers {
namespace {

struct Names {
  std::vector<std::string> sorting, render;
};

const Names& All() {
  // Read at first use and kept, so later changes to the file have no effect.
  static const Names names = [] {
    Names read;
    auto source = ContentFiles::Read("Data", "Layers");
    Value file = source ? source->ParseJson() : Value();
    for (const Value& name : file["sorting"].Items()) read.sorting.push_back(name.ToText());
    read.render.resize(32);
    for (const auto& [name, layer] : file["render"].Entries()) {
      // The 32 places match the bits of a mask. A negative number turns huge here and is skipped.
      if (auto number = static_cast<std::size_t>(layer.ToInt()); number < read.render.size())
        read.render[number] = name;
    }
    return read;
  }();
  return names;
}

int Find(const std::vector<std::string>& names, std::string_view name, std::string_view kind) {
  for (std::size_t i = 0; i < names.size(); ++i) {
    if (names[i] == name) return static_cast<int>(i);
  }
  // "Default" and an empty name give 0 without a report.
  if (name != "Default" && !name.empty())
    ContentFiles::Report("Data/Layers",
                         std::string(kind) + " layer " + std::string(name) + " is missing");
  return 0;
}

std::string_view NameOf(const std::vector<std::string>& names, int layer) {
  auto place = static_cast<std::size_t>(layer);
  return place < names.size() ? std::string_view(names[place]) : std::string_view();
}

}  // namespace

int Sorting(std::string_view name) { return Find(All().sorting, name, "sorting"); }
int Render(std::string_view name) { return Find(All().render, name, "render"); }
std::string_view SortingName(int layer) { return NameOf(All().sorting, layer); }

}  // namespace Layers
