#pragma once

#include <string_view>

#include "Engine/Data/Value.h"

/// Reads what the makers have written for the back end, in `Content/`.
namespace Shipped {

/// The JSON of a file, laid over what it extends; an empty map if there is no file.
Value Read(std::string_view folder, std::string_view key);
/// Like `Read`, for frequent use: keeps the value until the content changes. The reference stays
/// valid.
const Value& Keep(std::string_view folder, std::string_view key);
/// Lays a description over the file that it names under "extends", if any. Throws
/// std::runtime_error if that file is missing or extends itself.
Value Extended(std::string_view folder, Value description);
/// Merges maps, appends to lists, and replaces anything else.
void LayOver(Value& base, const Value& addition);

}  // namespace Shipped
