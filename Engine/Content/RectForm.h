#pragma once

#include <string>

#include "Engine/Data/Value.h"

/// The `rect` of templates, described in Engine/Content/README.md: how an element lies in its
/// parent, in interface units.
namespace RectForm {

/// Lays what a template says over what it inherits: the last word wins where both cannot hold.
/// Answers what is wrong with it; empty when nothing is.
std::string Merge(Value& rect, const Value& own);
/// The fields of a Rectangle.
ValueMap ToFields(const Value& rect);

}  // namespace RectForm
