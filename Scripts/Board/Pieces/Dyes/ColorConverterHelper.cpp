#include "Scripts/Board/Pieces/Dyes/ColorConverterHelper.h"

#include <algorithm>

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Pieces/Dyes/MovableColorConverter.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace ColorConverterHelper {
namespace {

std::vector<Ref<MovableColorConverter>> Armed(const BoardManager& manager) {
  auto converters = manager.CurrentBoard()->GetPieces<MovableColorConverter>();
  std::erase_if(converters, [](const auto& converter) { return !converter->CanActivate; });
  return converters;
}

}  // namespace

bool ConvertersCanConvert(const BoardManager& manager) { return !Armed(manager).empty(); }

Task<> ActivateConverters(Ref<BoardManager> manager) {
  auto converters = Armed(*manager);
  std::ranges::sort(converters, {}, [](const auto& converter) {
    return std::pair(converter->Info.Column, -converter->Info.Row);
  });
  std::vector<Task<>> firing;
  for (const auto& converter : converters) firing.push_back(converter->Activate());
  return All(std::move(firing));
}

}  // namespace ColorConverterHelper
