#include "Engine/Drawing/Layers.h"

#include <string>
#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"

namespace Layers {
namespace {

struct Names {
  std::vector<std::string> sorting, render;
};

const Names& All() {
  static const Names names = [] {
    const std::string path = "Content/Data/Layers.json";
    JsonError error;
    Value file = ParseJson(Files::Read(Files::Packaged(path)).value_or("{}"), &error);
    if (error) Log::Error(path + ": " + error.text);
    Names read;
    for (const Value& name : file["sorting"].Items()) read.sorting.push_back(name.ToText());
    read.render.resize(32);
    for (const auto& [name, layer] : file["render"].Entries()) {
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
  if (name != "Default" && !name.empty())
    Log::Warning("There is no " + std::string(kind) + " layer " + std::string(name));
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
std::string_view RenderName(int layer) { return NameOf(All().render, layer); }

}  // namespace Layers
