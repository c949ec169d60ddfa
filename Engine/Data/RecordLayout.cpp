/*
 * Keeps one function per registration and calls them all on request, so layouts are built only
 * when somebody asks.
 */
#include "Engine/Data/RecordLayout.h"

namespace {

std::vector<RecordLayout (*)()>& Looks() {
  static std::vector<RecordLayout (*)()> looks;  // made by the first registration, before main
  return looks;
}

}  // namespace

std::vector<RecordLayout> RecordLayout::All() {
  std::vector<RecordLayout> layouts;
  for (RecordLayout (*look)() : Looks()) layouts.push_back(look());
  return layouts;
}

bool RecordLayout::Register(RecordLayout (*look)()) {
  Looks().push_back(look);
  return true;
}
