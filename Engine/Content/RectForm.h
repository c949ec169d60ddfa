#pragma once

#include <string>

#include "Engine/Data/Value.h"

/// The `rect` of templates, described in Engine/Content/README.md: how an element lies in its
/// parent, in interface units.
namespace RectForm {

/// Adds a template's own words to an inherited `rect`. Where they conflict, the own ones win.
/// Returns what is wrong with `own`; empty if nothing is.
std::string Merge(Value& rect, const Value& own);
/// Converts `rect` to the fields of a Rectangle.
ValueMap ToFields(const Value& rect);

}  // namespace RectForm
