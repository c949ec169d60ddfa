#pragma once

#include <string_view>

#include "Engine/Data/Value.h"

/// What the makers have written down for the back end, in `Content/`.
namespace Shipped {

/// The JSON of a file, laid over what it extends; an empty map without a file.
Value Read(std::string_view folder, std::string_view key);
/// The same for what is asked for all the time: kept, where it is, until the content changes.
const Value& Keep(std::string_view folder, std::string_view key);
/// A description laid over the file of that folder which it names under "extends", if any. Throws
/// std::runtime_error when that is missing, or leads in a circle.
Value Extended(std::string_view folder, Value description);
/// Maps are merged, lists grow, and anything else takes the place of what was there.
void LayOver(Value& base, const Value& addition);

}  // namespace Shipped
